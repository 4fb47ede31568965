/** The layout of the app's home page and tabs, with the shop's address (`https://host`) in its pictures. */
export function layoutDocument(_origin: string, _language: string): Record<string, unknown> {
  return {
    Setting: { MainColor: '#3FC1BE' },
    TabBar: [{ layout: 'home', icon: 'home', label: 'Home' }],
    HorizonLayout: [{ layout: 'logo', showMenu: true, showLogo: true, showSearch: true }],
  }
}
