/** One look for all pages of the shop's own site, on a phone first. */
export const style = `
:root {
  color-scheme: light dark;
  --accent: #0e7c7b; --on-accent: #fff; --ground: #f6f8f8; --card: #fff; --text: #16211f; --quiet: #5d6b69;
  --line: #e4eaea; --bad: #b3261e; --bad-ground: #fdeceb;
}
@media (prefers-color-scheme: dark) {
  :root {
    --accent: #6bd3d0; --on-accent: #06302f; --ground: #0f1514; --card: #1a2221; --text: #eef4f3;
    --quiet: #a3b2b0; --line: #2b3635; --bad: #ffb4ab; --bad-ground: #3b1a18;
  }
}
* { box-sizing: border-box; margin: 0 }
body {
  font: 400 16px/1.5 system-ui, sans-serif; color: var(--text); background: var(--ground);
  min-height: 100vh; display: flex; flex-direction: column;
}
a { color: var(--accent) }
.site-header, .site-footer { padding: 16px 20px; color: var(--quiet); font-size: 14px }
.site-header { display: flex; justify-content: space-between; align-items: baseline; gap: 16px }
.site-header b { color: var(--text); font-size: 18px; letter-spacing: -.01em }
main {
  flex: 1; width: 100%; max-width: 520px; margin: 0 auto; padding: 16px 20px 32px;
  display: grid; gap: 16px; align-content: start;
}
main.wide { max-width: 880px }
h1 { font-size: 24px; line-height: 1.25; letter-spacing: -.02em }
h2 { font-size: 16px }
p { color: var(--quiet) }
.card { background: var(--card); border-radius: 20px; padding: 20px; display: grid; gap: 16px; box-shadow: 0 1px 2px #0001, 0 8px 24px #0000000a }
.lines { list-style: none; padding: 0; display: grid; gap: 14px }
.lines li { display: grid; grid-template-columns: 56px 1fr auto; gap: 12px; align-items: center }
.lines img, .lines i { width: 56px; height: 64px; border-radius: 12px; object-fit: cover; background: var(--line) }
.lines small { display: block; color: var(--quiet) }
.sums { display: grid; grid-template-columns: 1fr auto; gap: 8px 16px; border-top: 1px solid var(--line); padding-top: 16px }
.sums dd { text-align: end }
.sums dt { color: var(--quiet) }
.sums .total { color: var(--text); font-weight: 700; font-size: 18px; padding-top: 4px }
form { display: grid; gap: 12px }
button, .button {
  font: inherit; font-weight: 650; min-height: 52px; border: 0; border-radius: 16px; cursor: pointer;
  display: grid; place-items: center; text-decoration: none; color: var(--text);
}
:is(button, .button).first { background: var(--accent); color: var(--on-accent) }
.photo { width: 100%; max-height: 60vh; object-fit: cover; border-radius: 20px }
input[type=date] {
  font: inherit; min-height: 52px; padding: 0 16px; border: 1px solid var(--line); border-radius: 16px; background: var(--card); color: var(--text);
}
.two { display: grid; grid-template-columns: 1fr 1fr; gap: 12px }
.two > * { background: var(--card); border: 1px solid var(--line) }
:focus-visible { outline: 3px solid var(--accent); outline-offset: 2px }
.bad { background: var(--bad-ground); color: var(--bad); border-radius: 16px; padding: 14px 16px }
.tick {
  width: 56px; height: 56px; border-radius: 50%; background: var(--accent); color: var(--on-accent);
  display: grid; place-items: center; font-size: 26px;
}
.tiles { display: grid; grid-template-columns: auto 1fr 1fr; gap: 12px }
.tiles > div { background: var(--card); border-radius: 16px; padding: 16px; color: var(--quiet); font-size: 14px }
.tiles b { display: block; color: var(--text); font-size: 20px; letter-spacing: -.02em; white-space: nowrap }
details.card { display: block; padding: 0 20px }
details > summary { padding: 16px 0; font-weight: 650; cursor: pointer }
details[open] { padding-bottom: 16px }
.changes label { display: flex; gap: 16px; align-items: center; justify-content: space-between; min-height: 44px; overflow-wrap: anywhere }
.changes :is(select, input:not([type=checkbox])) {
  font: inherit; width: 60%; flex: none; text-overflow: ellipsis; min-height: 40px; padding: 0 12px; border: 1px solid var(--line); border-radius: 12px;
  background: var(--ground); color: var(--text);
}
.changes input[type=checkbox] { width: 22px; height: 22px; flex: none; accent-color: var(--accent) }
.changes .first { position: sticky; bottom: 16px }
table { width: 100%; border-collapse: collapse; font-size: 15px }
td { padding: 10px 0; padding-inline-end: 12px; border-top: 1px solid var(--line) }
td button { min-height: 36px; margin: 4px 0; padding: 0 14px; border-radius: 12px; background: var(--accent); color: var(--on-accent) }
td:last-child { padding: 0; text-align: end; white-space: nowrap }
.article { overflow-wrap: anywhere }
.article > * + * { margin-top: 12px }
.article img { max-width: 100%; height: auto }
`
