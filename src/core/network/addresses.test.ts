import {isPlatformAddress, isWebAddress, joinAddress} from './addresses';

const config = {APIUrl: 'https://api.test/v1', ImageUrl: 'https://files.test:8443', ChatApi: ''};

test.each([
  ['https://config.test/Home/GetAppVersion', true],
  ['https://API.test:443/other?x=1', true],
  ['https://files.test:8443', true],
  ['https://files.test/a.png', false],
  ['http://api.test/v1/a', false],
  ['https://api.test.evil.test/a', false],
  ['https://api.test@evil.test/a', false],
  ['https://api.test\\@evil.test/a', false],
  ['https://api.test\t.evil.test/a', false],
  ['https://evil.test/https://api.test', false],
  ['/Home/Index', false],
  ['', false],
])('%p lies on the platform: %p', (url, expected) => {
  expect(isPlatformAddress(url, config)).toBe(expected);
});

test('only http and https count as web addresses', () => {
  const addresses = [
    'HTTP://a.test',
    'https://a.test/b c',
    'javascript:alert("http://a")',
    'file:///a',
    'https://',
    null,
  ];
  expect(addresses.filter(isWebAddress)).toEqual(['HTTP://a.test', 'https://a.test/b c']);
});

test.each([
  ['https://a.test', 'b/c.png'],
  ['https://a.test/', '/b/c.png'],
])('%s and %s are joined by one slash', (base, path) => {
  expect(joinAddress(base, path)).toBe('https://a.test/b/c.png');
});
