import {StyleSheet} from 'react-native';

const fontFamily =
  'Roboto, -apple-system, BlinkMacSystemFont, "Segoe UI", "Helvetica Neue", Arial, "Noto Sans Thai", "PingFang SC", ' +
  '"Noto Sans SC", "Microsoft YaHei", sans-serif';

/** As on an iPhone, a placeholder that is too long ends in dots and not in half a letter. */
const DOTS: object = {textOverflow: 'ellipsis'};

export const textDefaults = StyleSheet.create({
  text: {fontFamily},
  // The caret shows the focus. Without `minWidth` a browser's input refuses to shrink in a row.
  input: {fontFamily, outlineStyle: 'solid', outlineWidth: 0, minWidth: 0, ...DOTS},
});
