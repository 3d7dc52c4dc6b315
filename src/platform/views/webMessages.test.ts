import {runInNewContext} from 'node:vm';
import {deliveryScript, isOfOrigin} from './webMessages';

const OURS = 'https://pages.example';

test.each([
  [OURS, OURS, true],
  [`${OURS}/report?a=1`, OURS, true],
  [`${OURS}.evil.example/`, OURS, false],
  [`${OURS}:8443/`, OURS, false],
  [`${OURS}@evil.example/`, OURS, false],
  ['http://pages.example/', OURS, false],
  ['undefined/', undefined, false],
])('a message from %s is one of %s: %s', (address, origin, isOurs) => expect(isOfOrigin(address, origin)).toBe(isOurs));

test.each([
  [OURS, 1],
  ['https://evil.example', 0],
])('a page of %s gets %i message, and its text never runs as script', (origin, count) => {
  const data = `"'}));throw 1;//\n\\</script>\u2028`;
  const heard: string[] = [];
  runInNewContext(deliveryScript(data, OURS, 'document'), {
    location: {origin},
    MessageEvent,
    document: {dispatchEvent: (event: MessageEvent<string>) => heard.push(event.data)},
  });
  expect(heard).toEqual(Array(count).fill(data));
});
