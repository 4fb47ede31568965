import Capacitor
import UIKit
import WebKit

/// Shows the app.
class AppViewController: CAPBridgeViewController {
    /// Only the app's own page may reach the phone's services: a website in one of its frames could act for the shopper.
    override func capacitorDidLoad() {
        let messages = webView?.configuration.userContentController
        messages?.removeScriptMessageHandler(forName: "bridge")
        if let bridge = webView?.navigationDelegate as? WKScriptMessageHandler {
            messages?.add(PageMessages(to: bridge), name: "bridge")
        }
    }

    /// The web view is white until the page has come, whose first picture is the phone's own.
    override func viewDidLoad() {
        super.viewDidLoad()
        let launchScreen = UIStoryboard(name: "LaunchScreen", bundle: nil).instantiateInitialViewController()
        guard let picture = launchScreen?.view else { return }
        picture.frame = view.bounds
        picture.autoresizingMask = [.flexibleWidth, .flexibleHeight]
        view.addSubview(picture)
        DispatchQueue.main.asyncAfter(deadline: .now() + 0.8) { picture.removeFromSuperview() }
    }
}

private class PageMessages: NSObject, WKScriptMessageHandler {
    private weak var bridge: WKScriptMessageHandler?

    init(to bridge: WKScriptMessageHandler) {
        self.bridge = bridge
    }

    func userContentController(_ messages: WKUserContentController, didReceive message: WKScriptMessage) {
        if message.frameInfo.isMainFrame { bridge?.userContentController(messages, didReceive: message) }
    }
}
