/*
 * Draws the account page of credit users: profile, balance, tools and latest transfers. The
 * transfers are read on mount and again whenever `AccountWatcher` calls `readRecords`, and land in
 * the component's state; the balance comes through `UpToDate` and is kept out of that state.
 * Presses on the card, the menu and the tools end in `navPush`, most of them behind `withAccount`,
 * while settings open at once.
 */
import {ScrollView, View} from 'react-native';
import {CreditFigures, pointsAndChips} from '@/components/money/CreditFigures';
import type {TransferRecord} from '@/components/transactions/records';
import {UserType} from '@/core/config/userTypes';
import {CommonStyles} from '@/core/look/commonStyles';
import {Text} from '@/core/look/Text';
import {AccountWatcher} from '@/core/navigation/AccountWatcher';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {API_PATHS} from '@/core/network/apiPaths';
import type {QUIETLY} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import {UpToDate} from '@/core/readings/UpToDate';
import {openCreditService} from '@/core/service/customerService';
import type {RootState} from '@/core/store/state';
import {CREDIT_CHANGES} from '@/domain/credit/creditParams';
import {creditAccount, doGamePlatformList, withAccount} from '@/domain/user/accountCalls';
import {t} from '@/i18n';
import {LatestCreditRecords} from './LatestRecords';
import {MyTabStyles} from './myTabStyles';
import {ProfileCard} from './ProfileCard';
import {MENU_TITLES} from './profileRules';
import {doCreditRecordGet} from './recordCalls';
import {MenuBar, TimeZoneLine} from './sectionParts';
import {ToolGrid} from './ToolGrid';
import {creditToolsOf, type CreditTool} from './tools';

/**
 * `as const` keeps the route a literal type; as a plain string `openOwn` would not accept it.
 */
const EDIT_INFO = {title: MENU_TITLES.editInfo, route: 'editInfo'} as const;
const SETTINGS = {title: MENU_TITLES.setting, route: 'C_Setting'} as const;

/**
 * The profile card, the tool rules and the record list are all handed `this.props`, so a user
 * field they need has to be picked here first.
 */
const select = ({user}: RootState) => {
  const {Code, UID, UserType, NickName, AvatarId, AvatarImg, Currency} = user;
  return {Code, UID, UserType, NickName, AvatarId, AvatarImg, Currency};
};

/** Empty until it has been read, and null when the reading found nothing. */
type State = {TransList: TransferRecord[] | null; hasFailed: boolean};

/** The account's home for credit members and credit players. */
export class CreditMyTabScreen extends BaseScreen<'my', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {TransList: [], hasFailed: false};

  /**
   * The `Record` type demands an action for each `CreditTool`, so a new tool without one does not
   * compile.
   */
  private readonly toolActions: Record<CreditTool, () => void> = {
    service: () => void openCreditService(this),
    addCredit: () => this.changeCredit(CREDIT_CHANGES.topUp),
    takeCredit: () => this.changeCredit(CREDIT_CHANGES.withdrawal),
    // The list arrives later, and `isOnTop` keeps the page from being pushed over another screen
    // that was opened in the meantime.
    gameRecords: () =>
      this.props.dispatch(
        doGamePlatformList(
          (list) => this.isOnTop() && this.navPush('gameRecord', {type: true, list}),
          API_PATHS.API_GET_GAMELIST,
        ),
      ),
    settings: () => this.openOwn('C_Setting'),
  };

  private openOwn(route: 'editInfo' | 'C_Setting') {
    const open = () => this.navPush(route);
    // The way to sign out waits for no answer.
    if (route === 'C_Setting') open();
    else withAccount(this, open);
  }

  /**
   * Top-up and withdrawal share one contacts page, and only `type` tells them apart there.
   */
  private changeCredit(type: number) {
    withAccount(this, () => this.navPush('C_P_TransactionContacts', {type}));
  }

  componentDidMount() {
    this.readRecords();
  }

  /**
   * An arrow field, because `AccountWatcher` calls it detached from the instance. On mount
   * `quietly` is undefined, so no `failCatch` is passed on. A failure only raises `hasFailed` and
   * leaves the rows as they were: three rows read earlier stay in view. The next success replaces
   * them and lowers the flag.
   */
  private readRecords = (quietly?: typeof QUIETLY) => {
    const take = (TransList: State['TransList']) => this.setState({TransList, hasFailed: false});
    const failOut = () => this.setState({hasFailed: true});
    this.props.dispatch(doCreditRecordGet(take, {failCatch: quietly?.failCatch, failOut}));
  };

  /**
   * A credit player cannot edit the profile: this check both drops the menu entry and takes the
   * press away from the profile card.
   */
  private isPlayer() {
    return this.props.UserType === UserType.CREDIT_PLAYER;
  }

  /**
   * The menu reports an index, which must point into the same `items` array that was shown. Index
   * 0 opens settings for a player but the profile editor for a member, whose settings are at 1. An
   * index outside the list does nothing.
   */
  private readonly showMenus = () => {
    const entries = this.isPlayer() ? [SETTINGS] : [EDIT_INFO, SETTINGS];
    const items = entries.map(({title, route}) => ({title: t(title), open: () => this.openOwn(route)}));
    Toast.showPopMenu(items, this.props.theme, (index) => items[index]?.open());
  };

  render() {
    const {theme, Currency} = this.props;
    // A member sees one balance; a player gets points and chips, made from the cash and reward
    // balances. While there is no account the amounts are undefined, which `CreditFigures` has to
    // accept.
    const isMember = this.props.UserType === UserType.CREDIT_MEMBER;
    const divider = <View style={MyTabStyles.my_divider(theme)} />;
    return (
      <View style={CommonStyles.container(theme)}>
        <AccountWatcher alsoOnReturn hasFailed={this.state.hasFailed} onChange={this.readRecords} />
        <MenuBar theme={theme} onPress={this.showMenus} />
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={MyTabStyles.my_content}>
          <ProfileCard
            theme={theme}
            user={this.props}
            onPress={this.isPlayer() ? undefined : () => this.openOwn('editInfo')}
          />
          <UpToDate isAwaited reading={creditAccount} about={undefined}>
            {(account) => (
              <CreditFigures
                theme={theme}
                currency={Currency}
                figures={
                  isMember
                    ? [{label: 'page.C_Balance', amount: account?.CashBalance}]
                    : pointsAndChips(account?.CashBalance, account?.RewardBalance)
                }
                style={MyTabStyles.my_wallet(theme)}
              />
            )}
          </UpToDate>
          <TimeZoneLine theme={theme} />
          {divider}
          <View style={MyTabStyles.my_header}>
            <Text role="heading" style={MyTabStyles.my_title(theme)}>
              {t('page.Common_Operate')}
            </Text>
          </View>
          <Text style={[MyTabStyles.my_label(theme), MyTabStyles.my_coming]}>{t('page.Common_Coming_Soon')}</Text>
          {divider}
          <ToolGrid theme={theme} tools={creditToolsOf(this.props)} onPress={(tool) => this.toolActions[tool]()} />
          {divider}
          <LatestCreditRecords
            theme={theme}
            user={this.props}
            rows={this.state.TransList}
            onMore={() => this.navPush('C_TransferRecord', {isRoot: true})}
            onTransaction={(record) => this.navPush('transferRecordDetail', record)}
          />
        </ScrollView>
      </View>
    );
  }
}
