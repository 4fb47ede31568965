import { accessors } from './accessors'
import { currentLocale, languageOf } from './locale'

const english = {
  invalidEmail: 'The E-mail Address must be a valid email address.',
  notInApp: 'Not available in the app yet',
  unsure:
    'We don’t know yet whether your order has arrived. Please try again: nothing will be ordered twice.',
  paid: 'Your payment has arrived, your order hasn’t. Please try again: you won’t pay twice.',
  notOrdered: 'Paid, but not ordered yet',
  refused: 'The shop can’t take your order. Please write to it: it will send the goods or your money back.',
  reference: 'Payment {value}',
  writeToShop: 'Write to the shop',
  leaveToShop: 'I have written to the shop',
  keepReference: 'Please keep the number of your payment, {value}. You can then order something else.',
  signedOut: 'The shop has signed you out. Please sign in again: everything is as you left it.',
} as const

const translations: Readonly<Record<string, Readonly<Partial<Record<keyof typeof english, string>>>>> = {
  ar: {
    invalidEmail: 'يرجى إدخال عنوان بريد إلكتروني صالح.',
    notInApp: 'غير متاح في التطبيق بعد',
    unsure: 'لا نعرف بعد ما إذا كان طلبك قد وصل. يرجى المحاولة مرة أخرى: لن يتم الطلب مرتين.',
    paid: 'وصلت دفعتك ولم يصل طلبك بعد. يرجى المحاولة مرة أخرى: لن تدفع مرتين.',
  },
  de: {
    invalidEmail: 'Bitte geben Sie eine gültige E-Mail-Adresse ein.',
    notInApp: 'In der App noch nicht verfügbar',
    unsure:
      'Wir wissen noch nicht, ob Ihre Bestellung angekommen ist. Bitte versuchen Sie es erneut: Es wird nichts doppelt bestellt.',
    paid: 'Ihre Zahlung ist angekommen, Ihre Bestellung noch nicht. Bitte versuchen Sie es erneut: Sie zahlen nicht doppelt.',
    refused:
      'Der Shop kann Ihre Bestellung nicht annehmen. Bitte schreiben Sie ihm: Er schickt Ihnen die Ware oder Ihr Geld zurück.',
    notOrdered: 'Bezahlt, aber noch nicht bestellt',
    reference: 'Zahlung {value}',
    writeToShop: 'Dem Shop schreiben',
    leaveToShop: 'Ich habe dem Shop geschrieben',
    keepReference:
      'Bitte notieren Sie die Nummer Ihrer Zahlung: {value}. Danach können Sie etwas anderes bestellen.',
    signedOut:
      'Der Shop hat Sie abgemeldet. Bitte melden Sie sich wieder an: Alles ist noch so, wie Sie es verlassen haben.',
  },
  es: {
    invalidEmail: 'Introduce una dirección de correo electrónico válida.',
    notInApp: 'Aún no disponible en la aplicación',
    unsure: 'Aún no sabemos si tu pedido ha llegado. Inténtalo de nuevo: nada se pedirá dos veces.',
    paid: 'Tu pago ha llegado, pero tu pedido no. Inténtalo de nuevo: no pagarás dos veces.',
    notOrdered: 'Pagado, pero aún sin pedido',
    refused:
      'La tienda no puede aceptar tu pedido. Escríbele: te enviará los productos o te devolverá el dinero.',
    reference: 'Pago {value}',
    writeToShop: 'Escribir a la tienda',
    leaveToShop: 'Ya he escrito a la tienda',
    keepReference: 'Guarda el número de tu pago, {value}. Después podrás hacer otro pedido.',
    signedOut: 'La tienda ha cerrado tu sesión. Vuelve a iniciarla: todo sigue como lo dejaste.',
  },
  fr: {
    invalidEmail: 'Veuillez saisir une adresse e-mail valide.',
    notInApp: 'Pas encore disponible dans l’application',
    unsure:
      'Nous ne savons pas encore si votre commande est arrivée. Veuillez réessayer : rien ne sera commandé deux fois.',
    paid: 'Votre paiement est arrivé, mais pas votre commande. Veuillez réessayer : vous ne paierez pas deux fois.',
    notOrdered: 'Payé, mais pas encore commandé',
    refused:
      'La boutique ne peut pas accepter votre commande. Écrivez-lui : elle vous enverra les articles ou vous remboursera.',
    reference: 'Paiement {value}',
    writeToShop: 'Écrire à la boutique',
    leaveToShop: 'J’ai écrit à la boutique',
    keepReference:
      'Conservez le numéro de votre paiement, {value}. Vous pourrez ensuite passer une autre commande.',
    signedOut: 'La boutique vous a déconnecté. Reconnectez-vous : vous retrouverez tout comme avant.',
  },
  he: {
    invalidEmail: 'יש להזין כתובת דוא"ל תקינה.',
    notInApp: 'עדיין לא זמין באפליקציה',
    unsure: 'עדיין לא ידוע לנו אם ההזמנה שלך התקבלה. יש לנסות שוב: דבר לא יוזמן פעמיים.',
    paid: 'התשלום שלך התקבל, אך ההזמנה עדיין לא. יש לנסות שוב: לא תחויבו פעמיים.',
  },
  hi: {
    invalidEmail: 'कृपया मान्य ईमेल पता दर्ज करें।',
    notInApp: 'ऐप में अभी उपलब्ध नहीं',
    unsure: 'हमें अभी नहीं पता कि आपका ऑर्डर पहुँचा या नहीं। कृपया फिर से कोशिश करें: कुछ भी दो बार ऑर्डर नहीं होगा।',
    paid: 'आपका भुगतान मिल गया है, पर ऑर्डर अभी नहीं। कृपया फिर से कोशिश करें: आपको दो बार भुगतान नहीं करना होगा।',
  },
  hu: {
    invalidEmail: 'Adjon meg egy érvényes e-mail-címet.',
    notInApp: 'Az alkalmazásban még nem érhető el',
    unsure: 'Még nem tudjuk, hogy a rendelése megérkezett-e. Próbálja újra: semmit sem rendel meg kétszer.',
    paid: 'A fizetése megérkezett, a rendelése még nem. Próbálja újra: nem fizet kétszer.',
    refused:
      'Az üzlet nem tudja felvenni a rendelését. Írjon az üzletnek: elküldi az árut, vagy visszaadja a pénzét.',
    notOrdered: 'Kifizetve, de még nincs megrendelve',
    reference: 'Fizetés: {value}',
    writeToShop: 'Írok az üzletnek',
    leaveToShop: 'Már írtam az üzletnek',
    keepReference: 'Őrizze meg a fizetés számát: {value}. Ezután mást is rendelhet.',
    signedOut: 'Az üzlet kijelentkeztette. Jelentkezzen be újra: mindent úgy talál, ahogy hagyta.',
  },
  id: {
    invalidEmail: 'Masukkan alamat email yang valid.',
    notInApp: 'Belum tersedia di aplikasi',
    unsure:
      'Kami belum tahu apakah pesanan Anda sudah sampai. Silakan coba lagi: tidak ada yang dipesan dua kali.',
    paid: 'Pembayaran Anda sudah diterima, pesanan Anda belum. Silakan coba lagi: Anda tidak akan membayar dua kali.',
    notOrdered: 'Sudah dibayar, belum dipesan',
    refused:
      'Toko tidak dapat menerima pesanan Anda. Silakan hubungi toko: barang akan dikirim atau uang Anda dikembalikan.',
    reference: 'Pembayaran {value}',
    writeToShop: 'Hubungi toko',
    leaveToShop: 'Saya sudah menghubungi toko',
    keepReference: 'Simpan nomor pembayaran Anda, {value}. Setelah itu Anda dapat memesan barang lain.',
    signedOut: 'Anda telah dikeluarkan oleh toko. Silakan masuk lagi: semuanya masih seperti semula.',
  },
  it: {
    invalidEmail: 'Inserisci un indirizzo email valido.',
    notInApp: 'Non ancora disponibile nell’app',
    unsure: 'Non sappiamo ancora se il tuo ordine è arrivato. Riprova: nulla verrà ordinato due volte.',
    paid: 'Il tuo pagamento è arrivato, il tuo ordine no. Riprova: non pagherai due volte.',
    notOrdered: 'Pagato, ma non ancora ordinato',
    refused: 'Il negozio non può accettare il tuo ordine. Scrivigli: ti invierà i prodotti o ti rimborserà.',
    reference: 'Pagamento {value}',
    writeToShop: 'Scrivi al negozio',
    leaveToShop: 'Ho scritto al negozio',
    keepReference: 'Conserva il numero del tuo pagamento, {value}. Poi potrai fare un altro ordine.',
    signedOut: 'Il negozio ti ha disconnesso. Accedi di nuovo: ritroverai tutto come prima.',
  },
  ja: {
    invalidEmail: '有効なメールアドレスを入力してください。',
    notInApp: 'アプリではまだご利用いただけません',
    unsure:
      'ご注文が届いたかどうか、まだ確認できていません。もう一度お試しください。二重に注文されることはありません。',
    paid: 'お支払いは完了しましたが、ご注文がまだ届いていません。もう一度お試しください。二重に請求されることはありません。',
    notOrdered: 'お支払い済み、注文は未完了',
    refused:
      'ショップがご注文を受け付けられません。ショップにご連絡ください。商品の発送または返金をいたします。',
    reference: 'お支払い番号 {value}',
    writeToShop: 'ショップに連絡する',
    leaveToShop: 'ショップに連絡しました',
    keepReference: 'お支払い番号 {value} をお控えください。その後、別の商品をご注文いただけます。',
    signedOut:
      'ショップからサインアウトされました。もう一度サインインしてください。内容はそのまま残っています。',
  },
  ko: {
    invalidEmail: '올바른 이메일 주소를 입력해 주세요.',
    notInApp: '아직 앱에서 사용할 수 없습니다',
    unsure: '주문이 접수되었는지 아직 확인되지 않았습니다. 다시 시도해 주세요. 중복으로 주문되지 않습니다.',
    paid: '결제는 완료되었지만 주문이 아직 접수되지 않았습니다. 다시 시도해 주세요. 중복으로 결제되지 않습니다.',
    notOrdered: '결제 완료, 주문 미접수',
    refused: '상점에서 주문을 받을 수 없습니다. 상점에 문의해 주세요. 제품을 보내 드리거나 환불해 드립니다.',
    reference: '결제 번호 {value}',
    writeToShop: '상점에 문의하기',
    leaveToShop: '상점에 문의했습니다',
    keepReference: '결제 번호를 보관해 주세요: {value}. 그런 다음 다른 제품을 주문하실 수 있습니다.',
    signedOut: '상점에서 로그아웃되었습니다. 다시 로그인해 주세요. 모든 내용은 그대로 있습니다.',
  },
  ku: {
    invalidEmail: 'تکایە ئیمەیڵێکی دروست بنووسە.',
    notInApp: 'هێشتا لە ئەپەکەدا بەردەست نییە',
    unsure:
      'هێشتا نازانین داواکارییەکەت گەیشتووە یان نا. تکایە دووبارە هەوڵ بدەوە: هیچ شتێک دوو جار داوا ناکرێت.',
    paid: 'پارەکەت گەیشتووە، بەڵام داواکارییەکەت هێشتا نەگەیشتووە. تکایە دووبارە هەوڵ بدەوە: دوو جار پارە نادەیت.',
  },
  nl: {
    invalidEmail: 'Vul een geldig e-mailadres in.',
    notInApp: 'Nog niet beschikbaar in de app',
    unsure:
      'We weten nog niet of je bestelling is aangekomen. Probeer het opnieuw: er wordt niets dubbel besteld.',
    paid: 'Je betaling is aangekomen, je bestelling nog niet. Probeer het opnieuw: je betaalt niet dubbel.',
    refused:
      'De winkel kan je bestelling niet aannemen. Stuur de winkel een bericht: je krijgt de producten of je geld terug.',
    notOrdered: 'Betaald, maar nog niet besteld',
    reference: 'Betaling {value}',
    writeToShop: 'Schrijf de winkel',
    leaveToShop: 'Ik heb de winkel geschreven',
    keepReference: 'Bewaar het nummer van je betaling: {value}. Daarna kun je iets anders bestellen.',
    signedOut: 'De winkel heeft je uitgelogd. Log opnieuw in: alles staat nog zoals je het achterliet.',
  },
  pt: {
    invalidEmail: 'Insira um endereço de e-mail válido.',
    notInApp: 'Ainda não disponível no aplicativo',
    unsure: 'Ainda não sabemos se o seu pedido chegou. Tente novamente: nada será pedido duas vezes.',
    paid: 'O seu pagamento chegou, mas o seu pedido não. Tente novamente: você não pagará duas vezes.',
    notOrdered: 'Pago, mas ainda não pedido',
    refused:
      'A loja não pode aceitar seu pedido. Escreva para ela: você receberá os produtos ou seu dinheiro de volta.',
    reference: 'Pagamento {value}',
    writeToShop: 'Escrever para a loja',
    leaveToShop: 'Já escrevi para a loja',
    keepReference: 'Guarde o número do seu pagamento, {value}. Depois, você poderá fazer outro pedido.',
    signedOut: 'A loja encerrou sua sessão. Entre novamente: tudo está como você deixou.',
  },
  ro: {
    invalidEmail: 'Introduceți o adresă de e-mail validă.',
    notInApp: 'Încă indisponibil în aplicație',
    unsure: 'Încă nu știm dacă a ajuns comanda dvs. Încercați din nou: nimic nu va fi comandat de două ori.',
    paid: 'Plata dvs. a ajuns, comanda încă nu. Încercați din nou: nu veți plăti de două ori.',
    refused:
      'Magazinul nu poate prelua comanda dvs. Scrieți-i: vă va trimite produsele sau vă va returna banii.',
    notOrdered: 'Plătit, dar încă necomandat',
    reference: 'Plata {value}',
    writeToShop: 'Scrie magazinului',
    leaveToShop: 'Am scris magazinului',
    keepReference: 'Păstrați numărul plății: {value}. Apoi puteți comanda altceva.',
    signedOut: 'Magazinul v-a deconectat. Conectați-vă din nou: totul este așa cum ați lăsat.',
  },
  ru: {
    invalidEmail: 'Введите действительный адрес электронной почты.',
    notInApp: 'Пока недоступно в приложении',
    unsure: 'Мы пока не знаем, дошёл ли ваш заказ. Попробуйте ещё раз: ничего не будет заказано дважды.',
    paid: 'Ваш платёж получен, а заказ ещё нет. Попробуйте ещё раз: платить дважды не придётся.',
    notOrdered: 'Оплачено, но ещё не заказано',
    refused:
      'Магазин не может принять ваш заказ. Пожалуйста, напишите в магазин: вам отправят товар или вернут деньги.',
    reference: 'Платёж {value}',
    writeToShop: 'Написать в магазин',
    leaveToShop: 'Сообщение магазину отправлено',
    keepReference: 'Сохраните номер платежа: {value}. После этого вы сможете заказать что-нибудь ещё.',
    signedOut: 'Магазин завершил ваш сеанс. Пожалуйста, войдите снова: всё осталось как было.',
  },
  th: {
    invalidEmail: 'โปรดป้อนที่อยู่อีเมลที่ถูกต้อง',
    notInApp: 'ยังไม่พร้อมใช้งานในแอป',
    unsure: 'เรายังไม่ทราบว่าคำสั่งซื้อของคุณมาถึงหรือไม่ โปรดลองอีกครั้ง จะไม่มีการสั่งซื้อซ้ำ',
    paid: 'เราได้รับการชำระเงินของคุณแล้ว แต่ยังไม่ได้รับคำสั่งซื้อ โปรดลองอีกครั้ง คุณจะไม่ต้องชำระเงินซ้ำ',
  },
  tr: {
    invalidEmail: 'Lütfen geçerli bir e-posta adresi girin.',
    notInApp: 'Uygulamada henüz kullanılamıyor',
    unsure:
      'Siparişinizin ulaşıp ulaşmadığını henüz bilmiyoruz. Lütfen tekrar deneyin: hiçbir şey iki kez sipariş edilmez.',
    paid: 'Ödemeniz ulaştı, siparişiniz henüz ulaşmadı. Lütfen tekrar deneyin: iki kez ödeme yapmazsınız.',
    refused:
      'Mağaza siparişinizi alamıyor. Lütfen mağazaya yazın: ürünleri gönderir veya paranızı iade eder.',
    notOrdered: 'Ödendi, ama henüz sipariş edilmedi',
    reference: 'Ödeme {value}',
    writeToShop: 'Mağazaya yaz',
    leaveToShop: 'Mağazaya yazdım',
    keepReference: 'Lütfen ödeme numaranızı saklayın: {value}. Sonra başka bir sipariş verebilirsiniz.',
    signedOut: 'Mağaza oturumunuzu kapattı. Lütfen tekrar giriş yapın: her şey bıraktığınız gibi.',
  },
  vi: {
    invalidEmail: 'Vui lòng nhập địa chỉ email hợp lệ.',
    notInApp: 'Chưa có trong ứng dụng',
    unsure:
      'Chúng tôi chưa biết đơn hàng của bạn đã đến hay chưa. Vui lòng thử lại: sẽ không có gì bị đặt hai lần.',
    paid: 'Khoản thanh toán của bạn đã đến, nhưng đơn hàng thì chưa. Vui lòng thử lại: bạn sẽ không phải trả hai lần.',
    notOrdered: 'Đã thanh toán nhưng chưa đặt hàng',
    refused:
      'Cửa hàng không thể nhận đơn hàng của bạn. Vui lòng viết cho cửa hàng: bạn sẽ được gửi hàng hoặc hoàn tiền.',
    reference: 'Thanh toán {value}',
    writeToShop: 'Viết cho cửa hàng',
    leaveToShop: 'Tôi đã viết cho cửa hàng',
    keepReference: 'Vui lòng giữ lại mã thanh toán của bạn, {value}. Sau đó bạn có thể đặt đơn hàng khác.',
    signedOut: 'Cửa hàng đã đăng xuất bạn. Vui lòng đăng nhập lại: mọi thứ vẫn như cũ.',
  },
  zh: {
    invalidEmail: '请输入有效的电子邮箱地址。',
    notInApp: '应用内暂不可用',
    unsure: '我们尚不清楚您的订单是否已送达商店。请重试：不会重复下单。',
    paid: '您的付款已到账，但订单尚未送达商店。请重试：不会重复扣款。',
    notOrdered: '已付款，尚未下单',
    refused: '商店无法接受您的订单。请联系商店：商店会为您发货或退款。',
    reference: '付款编号 {value}',
    writeToShop: '联系商店',
    leaveToShop: '我已联系商店',
    keepReference: '请保存您的付款编号 {value}。之后您可以订购其他商品。',
    signedOut: '商店已将您退出登录。请重新登录：所有内容均保持原样。',
  },
}

/** What the catalogues have no words for: what to do when an order doesn't go its usual way. */
export const checkoutTexts = accessors(
  english,
  (key) => translations[languageOf(currentLocale())]?.[key as keyof typeof english],
)
