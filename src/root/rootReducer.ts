import {combineReducers} from '@reduxjs/toolkit';
import {afterXmpp} from '@/core/chat/afterXmpp';
import {xmppReducer} from '@/core/chat/xmppSlice';
import {afterI18n, i18nReducer} from '@/core/language/i18nSlice';
import {afterTheme, themeReducer} from '@/core/look/themeSlice';
import {navReducer} from '@/core/navigation/navReducer';
import {afterOverlay} from '@/core/overlay/overlay';
import {readingsReducer} from '@/core/readings/readingsSlice';
import type {AppAction} from '@/core/store/actions';
import {appReducer} from '@/core/store/appSlice';
import {listReducer} from '@/core/store/listSlice';
import {netReducer} from '@/core/store/netSlice';
import type {AfterAction, RootState} from '@/core/store/state';
import {afterUser, userReducer} from '@/core/store/userSlice';
import {mucReducer} from '@/domain/groups/mucSlice';
import {ledgersReducer} from '@/domain/payment/ledger';
import {walletReducer} from '@/domain/wallet/walletSlice';
import {recommendReducer} from '@/screens/account/register/recommendSlice';
import {playerStatusesReducer} from '@/screens/credit/playerStatuses';
import {contactsReducer} from '@/screens/friends/contactsSlice';
import {discoverReducer} from '@/screens/games/discoverSlice';
import {gameReducer} from '@/screens/games/gameSlice';

export const rootReducer: (state: RootState | undefined, action: AppAction) => RootState = combineReducers({
  app: appReducer,
  net: netReducer,
  i18n: i18nReducer,
  nav: navReducer,
  list: listReducer,
  user: userReducer,
  wallet: walletReducer,
  ledgers: ledgersReducer,
  xmpp: xmppReducer,
  game: gameReducer,
  discover: discoverReducer,
  muc: mucReducer,
  contacts: contactsReducer,
  playerStatuses: playerStatusesReducer,
  recommend: recommendReducer,
  theme: themeReducer,
  readings: readingsReducer,
});

/** In the order of the slices, and then what has none. */
export const afterActions: AfterAction[] = [afterI18n, afterUser, afterXmpp, afterTheme, afterOverlay];
