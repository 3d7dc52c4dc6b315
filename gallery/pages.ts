import type {ComponentType} from 'react';
import {AccountScreensPage} from './pages/AccountScreensPage';
import {IconsPage, PicturesPage} from './pages/ArtPages';
import {BankPage} from './pages/BankPage';
import {BarsPage} from './pages/BarsPage';
import {ButtonsPage} from './pages/ButtonsPage';
import {FormPage} from './pages/FormPage';
import {HomeRowsPage, HomeScreensPage} from './pages/HomePages';
import {ImageViewerPage} from './pages/ImageViewerPage';
import {ContactsPage, LongListPage, PagedListPage} from './pages/ListPages';
import {ListStatesPage} from './pages/ListStatesPage';
import {MoneyPage} from './pages/MoneyPage';
import {NavigationPage} from './pages/NavigationPage';
import {NoticeBarsPage} from './pages/NoticeBarsPage';
import {OverlaysPage} from './pages/OverlaysPage';
import {PeoplePage} from './pages/PeoplePage';
import {PinPage} from './pages/PinPage';
import {PuzzlePage} from './pages/PuzzlePage';
import {RedPacketPage} from './pages/RedPacketPage';
import {RowsPage} from './pages/RowsPage';
import {SheetsPage} from './pages/SheetsPage';
import {StartPage, UpdatePage} from './pages/StartPage';
import {TransactionsPage} from './pages/TransactionsPage';
import {WebPagesPage} from './pages/WebPagesPage';
import type {PageProps} from './Specimen';

/** A page fills the window. One that needs to scroll is a `Sheet` of `Specimen`s. */
export const PAGES: Record<string, ComponentType<PageProps>> = {
  icons: IconsPage,
  pictures: PicturesPage,
  buttons: ButtonsPage,
  overlays: OverlaysPage,
  form: FormPage,
  money: MoneyPage,
  pin: PinPage,
  noticeBars: NoticeBarsPage,

  bars: BarsPage,
  navigation: NavigationPage,
  puzzle: PuzzlePage,
  rows: RowsPage,
  transactions: TransactionsPage,
  bank: BankPage,
  redPacket: RedPacketPage,
  contacts: ContactsPage,
  pagedList: PagedListPage,
  longList: LongListPage,
  listStates: ListStatesPage,
  people: PeoplePage,
  sheets: SheetsPage,
  imageViewer: ImageViewerPage,
  webPages: WebPagesPage,
  homeRows: HomeRowsPage,
  homeScreens: HomeScreensPage,
  start: StartPage,
  accountScreens: AccountScreensPage,
  update: UpdatePage,
};
