import type { Country } from './types.ts'

const codes =
  'AE AF AL AM AO AR AT AU AZ BA BD BE BG BH BO BR BY CA CH CI CL CM CN CO CR CU CY CZ DE DK DO DZ EC EE EG ES ET FI FR GB GE GH GR GT HK HN HR HU ID IE IL IN IQ IR IS IT JM JO JP KE KG KH KR KW KZ LA LB LK LT LU LV LY MA MD ME MG MK MM MN MO MT MU MV MX MY MZ NA NG NI NL NO NP NZ OM PA PE PG PH PK PL PR PS PT PY QA RO RS RU RW SA SD SE SG SI SK SN SV SY TH TJ TN TR TW TZ UA UG US UY UZ VE VN YE ZA ZM ZW'

/** "CODE Name" each; a country that isn't here takes any text as its state. */
const states: Record<string, string> = {
  AE: 'AZ Abu Dhabi|AJ Ajman|DU Dubai|FU Fujairah|RK Ras Al Khaimah|SH Sharjah|UQ Umm Al Quwain',
  AU: 'ACT Australian Capital Territory|NSW New South Wales|NT Northern Territory|QLD Queensland|SA South Australia|TAS Tasmania|VIC Victoria|WA Western Australia',
  CA: 'AB Alberta|BC British Columbia|MB Manitoba|NB New Brunswick|NL Newfoundland and Labrador|NT Northwest Territories|NS Nova Scotia|NU Nunavut|ON Ontario|PE Prince Edward Island|QC Quebec|SK Saskatchewan|YT Yukon',
  DE: 'DE-BW Baden-Württemberg|DE-BY Bavaria|DE-BE Berlin|DE-BB Brandenburg|DE-HB Bremen|DE-HH Hamburg|DE-HE Hesse|DE-MV Mecklenburg-Vorpommern|DE-NI Lower Saxony|DE-NW North Rhine-Westphalia|DE-RP Rhineland-Palatinate|DE-SL Saarland|DE-SN Saxony|DE-ST Saxony-Anhalt|DE-SH Schleswig-Holstein|DE-TH Thuringia',
  IN: 'AP Andhra Pradesh|AS Assam|BR Bihar|DL Delhi|GA Goa|GJ Gujarat|HR Haryana|KA Karnataka|KL Kerala|MP Madhya Pradesh|MH Maharashtra|OR Odisha|PB Punjab|RJ Rajasthan|TN Tamil Nadu|TS Telangana|UP Uttar Pradesh|WB West Bengal',
  MY: 'JHR Johor|KDH Kedah|KTN Kelantan|KUL Kuala Lumpur|MLK Melaka|NSN Negeri Sembilan|PHG Pahang|PNG Penang|PRK Perak|SBH Sabah|SWK Sarawak|SGR Selangor|TRG Terengganu',
  US: 'AL Alabama|AK Alaska|AZ Arizona|AR Arkansas|CA California|CO Colorado|CT Connecticut|DE Delaware|DC District of Columbia|FL Florida|GA Georgia|HI Hawaii|ID Idaho|IL Illinois|IN Indiana|IA Iowa|KS Kansas|KY Kentucky|LA Louisiana|ME Maine|MD Maryland|MA Massachusetts|MI Michigan|MN Minnesota|MS Mississippi|MO Missouri|MT Montana|NE Nebraska|NV Nevada|NH New Hampshire|NJ New Jersey|NM New Mexico|NY New York|NC North Carolina|ND North Dakota|OH Ohio|OK Oklahoma|OR Oregon|PA Pennsylvania|RI Rhode Island|SC South Carolina|SD South Dakota|TN Tennessee|TX Texas|UT Utah|VT Vermont|VA Virginia|WA Washington|WV West Virginia|WI Wisconsin|WY Wyoming',
  VN: 'BD Binh Duong|CT Can Tho|DB Dien Bien|DN Da Nang|HN Ha Noi|HP Hai Phong|KH Khanh Hoa|LC Lao Cai|LD Lam Dong|NA Nghe An|QN Quang Ninh|SG Ho Chi Minh City|TH Thanh Hoa|TTH Thua Thien Hue|VT Ba Ria - Vung Tau',
}

const names = new Intl.DisplayNames('en', { type: 'region' })

export const countries: Country[] = codes
  .split(' ')
  .map((code) => ({
    code,
    name: names.of(code) ?? code,
    states: (states[code]?.split('|') ?? []).map((state) => {
      const space = state.indexOf(' ')
      return { code: state.slice(0, space), name: state.slice(space + 1) }
    }),
  }))
  .sort((a, b) => a.name.localeCompare(b.name))
