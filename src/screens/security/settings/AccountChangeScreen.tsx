import {formatUID} from '@/components/money/masks';
import {Page} from '@/components/page/Page';
import {UserCard, type UserCardProps} from '@/components/people/UserCard';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {PlatformStyleSheet} from '@/core/look/platformStyleSheet';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {ask} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {doLogout} from '@/core/session/doLogout';
import {AppStorage, type SavedAccount} from '@/core/storage/appStorage';
import {t} from '@/i18n';
import {reportError} from '@/platform/services/crashReports';
import {GROUP_GAP} from './settingStyles';

const DELETE_ACTION = 2;

type State = {isEdit: boolean; currentAccount: SavedAccount | null; accounts: SavedAccount[]};

const allBut = (uid: string, accounts: SavedAccount[]) =>
  accounts.filter(({UID}) => UID.toUpperCase() !== uid.toUpperCase());

/** The accounts that are saved on this device. Switching signs the user out; the next one signs in as usual. */
export class AccountChangeScreen extends BaseScreen<'accountChange', object, State> {
  state: State = {isEdit: false, currentAccount: null, accounts: []};

  componentDidMount() {
    const {UID} = this.readState().user;
    AppStorage.getLoginStatus().then((currentAccount) => this.setState({currentAccount}), reportError);
    AppStorage.getLoginAccounts().then((saved) => this.setState({accounts: allBut(UID, saved)}), reportError);
  }

  private handleLoginOther({Account, Password, IsRemember}: SavedAccount) {
    const params = {uid: Account, password: IsRemember ? Password : '', IsRemember: true, isHidden: true};
    void this.props.dispatch(doLogout({loginParams: () => params}));
  }

  private handleLoginNew = () =>
    void this.props.dispatch(doLogout({forgetPassword: true, loginParams: () => ({IsRemember: true})}));

  private handleLoginAccountAlert(uid: string) {
    ask(this, t('page.Login_Account_Delete'), () => void this.handleLoginAccountDelete(uid).catch(reportError));
  }

  private async handleLoginAccountDelete(uid: string) {
    await AppStorage.deleteAccountByUID(uid);
    Toast.showSuccess({title: t('page.Common_Delete_Success')});
    this.setState(({accounts}) => ({accounts: allBut(uid, accounts)}));
  }

  render() {
    const {theme} = this.props;
    const {isEdit, currentAccount, accounts} = this.state;
    return (
      <Page
        theme={theme}
        title={t('page.Login_Change')}
        right={accounts.length > 0 && <EditMark theme={theme} isEdit={isEdit} />}
        rightLabel={t(isEdit ? 'page.Common_Done' : 'page.Common_Edit')}
        rightAction={() => this.setState({isEdit: !isEdit})}
        bodyStyle={AccountChangeStyles.ac_list}
      >
        {currentAccount && (
          <AccountRow theme={theme} account={currentAccount} isCurrent hasLine={accounts.length > 0} />
        )}
        {accounts.map((account, index) => (
          <AccountRow
            key={account.UID}
            theme={theme}
            account={account}
            hasLine={index < accounts.length - 1}
            hasAction={isEdit ? DELETE_ACTION : undefined}
            actionCallback={() => this.handleLoginAccountAlert(account.UID)}
            infoCallback={isEdit ? undefined : () => this.handleLoginOther(account)}
          />
        ))}
        <DebouncedTouchable hitSlop={12} onPress={this.handleLoginNew} style={AccountChangeStyles.ac_new}>
          <Text style={AccountChangeStyles.ac_link(theme)}>{`${t('page.Login_New')} >`}</Text>
        </DebouncedTouchable>
      </Page>
    );
  }
}

function EditMark({theme, isEdit}: {theme: ThemeKey; isEdit: boolean}) {
  const {ac_edit, ac_link} = AccountChangeStyles;
  if (isEdit) return <Text style={[ac_link(theme), ac_edit]}>{t('page.Common_Done')}</Text>;
  return <SvgIcon name={ICONS.vq_nav_edit} color={THEME_PALETTES[theme].barTintColor} style={ac_edit} />;
}

function AccountRow({account, ...card}: UserCardProps & {account: SavedAccount}) {
  const {AvatarId, AvatarImg, NickName, UID} = account;
  return (
    <UserCard
      {...card}
      userInfo={{AvatarId, AvatarImg, FullName: NickName, UID: formatUID(UID)}}
      titleNumberLines={1}
      contentStyle={AccountChangeStyles.ac_cell}
      iconStyle={AccountChangeStyles.ac_icon}
      lineStyle={AccountChangeStyles.ac_line}
    />
  );
}

const AccountChangeStyles = PlatformStyleSheet.create({
  ac_list: {paddingTop: GROUP_GAP},
  ac_cell: {height: 65},
  ac_icon: {width: 42, height: 42},
  ac_line: {marginLeft: 62},
  ac_edit: {paddingHorizontal: 15},
  ac_new: {alignSelf: 'center', marginVertical: 25},
  ac_link: (theme: ThemeKey) => ({fontSize: StyleConstants.textNormal, color: THEME_PALETTES[theme].txtThemeColor}),
});
