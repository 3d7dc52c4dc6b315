import {pageAddress, trustedOrigin, WebPageType} from './commonWebRules';

const {ACTIVITY, REPORT, DETAIL, PAYMENT} = WebPageType;

test.each([
  [REPORT, 'https://a.example/r', 'https://a.example/r?UserType=11&ParentLevel=0'],
  [DETAIL, 'https://a.example/?id=4', 'https://a.example/?id=4&UserType=11&ParentLevel=0'],
  [ACTIVITY, 'https://a.example/#/list', 'https://a.example/#/list?UserType=11&ParentLevel=0'],
  [PAYMENT, 'https://a.example/?order=4', 'https://a.example/?order=4&lang=my'],
  [PAYMENT, 'https://a.example/pay', 'https://a.example/pay?lang=my'],
])('type %i opens %s as %s', (type, url, address) => {
  expect(pageAddress({type, url}, {UserType: 11, locale: 'ms'})).toBe(address);
});

const config = {
  WalletApi: 'https://wallet.example/api',
  ActiveNoticeUrl: 'https://events.example/list',
  AgentReportUrl: 'http://plain.example/report',
  CashPlayReportUrl: 'http://localhost:5000/report',
};

test.each([
  [ACTIVITY, 'https://Events.example:443/list', 'https://events.example'],
  [DETAIL, 'https://wallet.example/news/4', 'https://wallet.example'],
  [DETAIL, 'https://events.example/4', 'https://events.example'],
  [REPORT, 'http://localhost:5000/report', 'http://localhost:5000'],
  [REPORT, 'http://localhost:5001/report', undefined],
  [REPORT, 'http://plain.example/report', undefined],
  [REPORT, 'https://events.example@evil.example/', undefined],
  [DETAIL, 'https://evil.example/?https://wallet.example', undefined],
  [DETAIL, 'https://wallet.example.evil.example/', undefined],
  [DETAIL, 'javascript:alert(1)', undefined],
  [PAYMENT, 'https://bank.example/pay', undefined],
  [7, 'https://evil.example/', undefined],
])('type %i at %s trusts %s', (type, url, origin) => expect(trustedOrigin({type, url}, config)).toBe(origin));
