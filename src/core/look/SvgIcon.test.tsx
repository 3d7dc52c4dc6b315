import {render, screen} from '@testing-library/react-native';
import {processColor} from 'react-native';
import {ClipPath, Svg} from 'react-native-svg';
import {ICONS} from './icons';
import {SvgIcon} from './SvgIcon';

const TWO_COLOURS =
  '<svg viewBox="0 0 8 8" fill="#111111"><path fill="#222222" d="M0 0h4v4z"/><path d="M4 4h4v4z"/></svg>';

type Painted = {fill?: {payload: unknown}; propList?: string[]};

/** The fills that the native views set themselves; every other shape inherits one of them. */
function ownFills() {
  const views = screen.UNSAFE_root.findAll((node) => typeof node.type === 'string');
  const painted = views.map((view): Painted => view.props).filter(({propList}) => propList?.includes('fill'));
  return [...new Set(painted.map(({fill}) => fill?.payload))];
}

test('a colour replaces every fill, and the drawing has its own again without one', () => {
  render(<SvgIcon name={TWO_COLOURS} color="#FF0000" />);
  expect(ownFills()).toEqual([processColor('#FF0000')]);
  screen.rerender(<SvgIcon name={TWO_COLOURS} />);
  expect(ownFills()).toEqual([processColor('#111111'), processColor('#222222')]);
});

test('every icon can be read and takes a colour', () => {
  for (const [name, icon] of Object.entries(ICONS)) {
    render(<SvgIcon name={icon} color="#FF0000" />);
    expect([name, ownFills()]).toEqual([name, [processColor('#FF0000')]]);
  }
});

test.each([
  [
    {size: 20, width: 40},
    {width: 20, height: 20},
  ],
  [
    {width: 116, height: 40},
    {width: 116, height: 40},
  ],
])('%p draws %p', (asked, drawn) => {
  render(<SvgIcon name={ICONS.vq_back} {...asked} />);
  expect(screen.UNSAFE_getByType(Svg).props).toMatchObject(drawn);
});

test('two flags share no id, so that hiding one cannot break the other', () => {
  render(
    <>
      <SvgIcon name={ICONS.vq_lan_th} />
      <SvgIcon name={ICONS.vq_lan_th} />
    </>,
  );
  expect(new Set(screen.UNSAFE_getAllByType(ClipPath).map((clip): unknown => clip.props.id)).size).toBe(2);
});
