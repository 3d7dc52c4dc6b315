import {useState} from 'react';
import {AppButton} from '@/core/look/AppButton';
import {IMAGES} from '@/core/look/images';
import {containerHoc} from '@/core/navigation/containerHoc';
import {NoticeDetailScreen} from '@/screens/home/activities/NoticeDetailScreen';
import {NoticeListScreen} from '@/screens/home/activities/NoticeListScreen';
import {ChatListCell, type ChatListCellProps} from '@/screens/home/conversations/ChatListCell';
import type {FromPage} from '@/screens/home/success/successRules';
import {SuccessScreen} from '@/screens/home/success/SuccessScreen';
import {SystemMessageCell} from '@/screens/home/systemMessages/SystemMessageCell';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';
import {usePacks} from '../usePacks';

const CONVERSATIONS: Partial<ChatListCellProps>[] = [
  {title: 'Weekend Football', avatars: '1,2,3,4', msg: 'Farid: who is in on Saturday evening?', unReadNum: 100},
  {title: 'Wei Ming', avatars: '2', redTxt: 'Ang Pao', littleIcon: IMAGES.vq_system_reward, msg: 'Huat!', unReadNum: 3},
  {title: 'System', icon: IMAGES.vq_system_plaform, msg: 'Muted', isForbidden: true, unReadNum: 9, isPoint: true},
  {title: 'Both pictures, and a name too long for its line', icon: IMAGES.vq_system_order, avatars: '1,2'},
];

const LONG = 'A text that is a great deal longer than any line of any card';

const MESSAGES: [type: number, extras: object][] = [
  [5, {FullName: LONG, AvatarId: 7, Status: 1}],
  [2, {PushType: '2', BillType: '3', FullName: LONG, TransactionAmout: -9999.99, Currency: 'USDT'}],
  [4, {PushType: '13', BalanceType: 1, Amount: 1250000, Currency: 'IDR', Title: LONG, Summary: LONG}],
  [10, {PushType: '10', Status: 1, RealName: LONG}],
  [2, {}],
  [99, {}],
];

/** The conversation row, and the message cards that the simulator's accounts do not have. */
export function HomeRowsPage({theme}: PageProps) {
  usePacks('avatar');
  const [reported, report] = useState<unknown>();
  return (
    <Sheet>
      <Reported value={reported} />
      <Specimen title="Conversations">
        {CONVERSATIONS.map((row, index) => (
          <ChatListCell
            key={index}
            {...row}
            theme={theme}
            time="12:46"
            tapCallback={() => report({tap: index})}
            deleteCallback={() => report({delete: index})}
          />
        ))}
      </Specimen>
      <Specimen title="Unread messages">
        {MESSAGES.map(([MessageType, extras], index) => (
          <SystemMessageCell
            key={index}
            theme={theme}
            isRead={false}
            data={{MessageType, MessageDate: '2026-06-18T12:46:11.5', ExtendedData: JSON.stringify(extras)}}
            callback={(onNotice) => report({message: index, onNotice})}
          />
        ))}
      </Specimen>
    </Sheet>
  );
}

const success = (fromPage: FromPage) => ({Screen: containerHoc(SuccessScreen), params: {fromPage}});

const SCREENS = {
  noticeList: {Screen: containerHoc(NoticeListScreen), params: {}},
  noticeDetail: {Screen: containerHoc(NoticeDetailScreen), params: {}},
  registered: success('register'),
  emailChanged: success('EMAIL_CHANGE_MY_INFORMATION'),
  realNameSubmitted: success('MY_REAL_NAME_AUTHENTICATION_SUBMITTED'),
};

/** The home area's screens to which nothing leads. */
export function HomeScreensPage({theme}: PageProps) {
  const [shown, show] = useState<(typeof SCREENS)[keyof typeof SCREENS]>();
  if (shown) return <shown.Screen route={{key: 'gallery', routeName: 'splash', params: shown.params}} />;
  return (
    <Sheet>
      {Object.entries(SCREENS).map(([name, screen]) => (
        <AppButton key={name} theme={theme} title={name} onPress={() => show(screen)} />
      ))}
    </Sheet>
  );
}
