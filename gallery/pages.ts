import type {ComponentType} from 'react';
import type {ThemeKey} from '../src/core/look/palettes';
import {IconsPage, PicturesPage} from './pages/ArtPages';
import {ButtonsPage} from './pages/ButtonsPage';
import {FormPage} from './pages/FormPage';
import {MoneyPage} from './pages/MoneyPage';
import {PinPage} from './pages/PinPage';
import {NoticeBarsPage} from './pages/NoticeBarsPage';
import {OverlaysPage} from './pages/OverlaysPage';
import {BarsPage} from './pages/BarsPage';
import {NavigationPage} from './pages/NavigationPage';
import {ContactsPage, LongListPage, PagedListPage} from './pages/ListPages';
import {PeoplePage} from './pages/PeoplePage';
import {RowsPage} from './pages/RowsPage';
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
  rows: RowsPage,
  contacts: ContactsPage,
  pagedList: PagedListPage,
  longList: LongListPage,
  people: PeoplePage,
  sheets: SheetsPage,
  start: StartPage,
  update: UpdatePage,
};
