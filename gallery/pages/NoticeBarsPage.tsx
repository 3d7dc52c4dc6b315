/*
 * Draws notice bars that differ in type, text length and action button, and shows the name of the
 * last one whose callback ran. One record of props drives the page, its keys serving as title,
 * React key and reported value.
 */
import {useState} from 'react';
import {NoticeBar, type NoticeBarProps} from '@/components/notice/NoticeBar';
import {t} from '@/i18n';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';

export function NoticeBarsPage({theme}: PageProps) {
  const [pressed, setPressed] = useState<string>();
  const long = t('page.Common_Reg_Password01');
  // The theme is left out of the type because the page supplies it. An entry is spread after the
  // default callback, so one with a `callback` of its own would win.
  const bars: Record<string, Omit<NoticeBarProps, 'theme'>> = {
    Normal: {detail: t('page.Login_ID_Verify')},
    Error: {type: 'error', detail: long},
    'Error without a text': {type: 'error', detail: ''},
    Warning: {type: 'warn', detail: t('page.Real_Name_Tip_User'), space: 15},
    'Gaming, one line': {type: 'gaming', detail: long, numberLine: 1, actionTitle: t('page.Common_Close')},
    Referrer: {type: 'referrer', detail: t('page.Player_No_Friend'), actionTitle: t('page.Friend_Add')},
    Failure: {type: 'fail', detail: t('page.Common_Save_Fail')},
  };
  return (
    <Sheet>
      {Object.entries(bars).map(([name, props]) => (
        <Specimen key={name} title={name}>
          <NoticeBar theme={theme} callback={() => setPressed(name)} {...props} />
        </Specimen>
      ))}
      <Reported value={pressed} />
    </Sheet>
  );
}
