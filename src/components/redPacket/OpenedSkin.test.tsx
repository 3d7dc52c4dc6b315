import {fireEvent, render, screen} from '@testing-library/react-native';
import {Translator} from '@/i18n';
import type {AngPaoInfo} from './angPaoInfo';
import {AutoShrinkText} from './AutoShrinkText';
import {OpenedSkin} from './OpenedSkin';

const PACKET = {NickName: '$& Ann', Currency: 'MYR', ReceiveAmount: 12345.5, Status: 1};

beforeEach(() => {
  Translator.locale = 'en';
});

test.each<[AngPaoInfo, string]>([
  [{}, "$& Ann's Ang paoMYR12,345.50"],
  [{SendUserType: 1, Currency: 'VND'}, "[Lindrel]'s Ang paoVND12,345"],
  [{IsExpire: true}, "$& Ann's Ang pao12,345.50"],
  [{Status: 2, Currency: 'VND', BlessingWords: 'Luck'}, "$& Ann's Ang pao12,345Luck"],
])('the packet %j reads %p', (fields, text) => {
  render(<OpenedSkin theme="normal" angPaoInfo={{...PACKET, ...fields}} />);
  expect(screen.root).toHaveTextContent(text);
});

test.each([
  [1, 'th', 'open@2x.png'],
  [2, 'th', 'open_01_th@2x.png'],
  ['2', 'xx', 'open_01_en@2x.png'],
])('the cover %p in the language %s is %s', (Cover, locale, file) => {
  Translator.locale = locale;
  render(<OpenedSkin theme="normal" angPaoInfo={{...PACKET, Cover}} />);
  const skin = screen.getByTestId('skin', {includeHiddenElements: true});
  expect(skin).toHaveProp('source', {uri: `file:///documents/redpacket/redpacket/redbag_skin_status_${file}`});
});

test.each([
  [[60], 14],
  [[61, 60], 13],
  [[900, 800, 700], 12],
])('a text whose layouts are %j high is seen only after the last, at the size %p', (heights, fontSize) => {
  const shrinking = (text: string) => (
    <AutoShrinkText fontSizeMax={14} autoHeight={60}>
      {text}
    </AutoShrinkText>
  );
  render(shrinking('Luck'));
  for (const height of heights) {
    expect(screen.getByText('Luck')).not.toBeVisible();
    fireEvent(screen.getByText('Luck'), 'layout', {nativeEvent: {layout: {height}}});
  }
  expect(screen.getByText('Luck')).toBeVisible();
  expect(screen.getByText('Luck')).toHaveStyle({fontSize, lineHeight: fontSize + 3});

  screen.rerender(shrinking('Joy'));
  expect(screen.getByText('Joy')).toHaveStyle({fontSize: 14, opacity: 0});
});
