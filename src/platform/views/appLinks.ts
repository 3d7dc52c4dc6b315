/** Whether a web view can show the address. Anything else, such as "bank://pay", belongs to another app. */
export const isForWebView = (address: string) => /^(https?|about|data|blob):/i.test(address);

/**
 * What opens the app that a page asks for. Android pages may write such a link as an "intent:" address, which names the
 * app's own link only at its end, and often a page for those who lack the app.
 */
export function appLinkOf(address: string): {link: string; pageWithoutApp?: string} {
  const [, target = '', rest = ''] = /^intent:(.*?)#Intent;(.*)$/i.exec(address) ?? [];
  const [, scheme] = /(?:^|;)scheme=([^;]+)/.exec(rest) ?? [];
  const [, page] = /;S\.browser_fallback_url=(https?%3A[^;]+)/i.exec(`;${rest}`) ?? [];
  return {link: scheme ? `${scheme}:${target}` : address, ...(page && {pageWithoutApp: decodeURIComponent(page)})};
}
