import type {ComponentType} from 'react';
import type {ThemeKey} from '../src/core/look/palettes';
import {IconsPage, PicturesPage} from './pages/ArtPages';
import {BankFormPage} from './pages/BankFormPage';
import {BankPage} from './pages/BankPage';
import {AccountScreensPage} from './pages/AccountScreensPage';
import {ButtonsPage} from './pages/ButtonsPage';
import {ClosedSkinsPage} from './pages/ClosedSkinsPage';
import {HomeRowsPage, HomeScreensPage} from './pages/HomePages';
import {FormPage} from './pages/FormPage';
import {MoneyPage} from './pages/MoneyPage';
import {PinPage} from './pages/PinPage';
import {NoticeBarsPage} from './pages/NoticeBarsPage';
import {OverlaysPage} from './pages/OverlaysPage';
import {BarsPage} from './pages/BarsPage';
import {NavigationPage} from './pages/NavigationPage';
import {ListStatesPage} from './pages/ListStatesPage';
import {ContactsPage, LongListPage, PagedListPage} from './pages/ListPages';
import {PeoplePage} from './pages/PeoplePage';
import {RedPacketPage} from './pages/RedPacketPage';
import {TransactionsPage} from './pages/TransactionsPage';
import {PuzzlePage} from './pages/PuzzlePage';
import {RowsPage} from './pages/RowsPage';
import {ImageViewerPage} from './pages/ImageViewerPage';
import {WebPagesPage} from './pages/WebPagesPage';
import {SheetsPage} from './pages/SheetsPage';
import {StartPage, UpdatePage} from './pages/StartPage';

export type PageProps = {theme: ThemeKey};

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
  bankForm: BankFormPage,
  redPacket: RedPacketPage,
  closedSkins: ClosedSkinsPage,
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
