import {StyleSheet} from 'react-native';
import {UNKNOWN} from '@/components/money/amountTexts';
import {CreditFigures, pointsAndChips} from '@/components/money/CreditFigures';
import {Page} from '@/components/page/Page';
import {FriendHeaderCard} from '@/components/people/FriendHeaderCard';
import {SettingRow} from '@/components/rows/SettingRow';
import {WalletMenuCell} from '@/components/wallet/WalletMenuCell';
import {IMAGES} from '@/core/look/images';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {pushRoute} from '@/core/navigation/navActions';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, failureCode, type Failure} from '@/core/network/callApi';
import {PressGuard} from '@/core/network/PressGuard';
import {showFailure} from '@/core/network/showFailure';
import {ask, tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {UpToDate} from '@/core/readings/UpToDate';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RootState} from '@/core/store/state';
import {CREDIT_CHANGES} from '@/domain/credit/creditParams';
import {t} from '@/i18n';
import {creditOf, refreshPlayerLists, type OpenedPlayer} from '../creditCalls';
import {changeTitle, shownName} from '../creditRules';
import {readPlayers} from '../playerStatuses';

export type DetailResult = Pick<OpenedPlayer, 'Comment' | 'UID'>;

declare module '@/core/navigation/params' {
  interface RouteParams {
    C_FriendDetail: OpenedPlayer & {
      /** The back arrow calls it with the alias that is shown by then. */
      callback?: (result: DetailResult) => void;
    };
  }
}

const RESET_TOO_SOON = 'E204';

const CHANGE_ROWS = [
  {type: CREDIT_CHANGES.topUp, icon: IMAGES.vq_tool_add_points},
  {type: CREDIT_CHANGES.withdrawal, icon: IMAGES.vq_tool_subtract_points},
];

type State = {
  Comment: string;
  /** What the switch was just set to, until that is answered. */
  forbids?: boolean;
};

const select = ({playerStatuses, user}: RootState) => ({
  isForbidden: playerStatuses.isForbidden,
  Currency: user.Currency,
});

/** What a member can do for one of his players. */
export class CreditFriendDetailScreen extends BaseScreen<'C_FriendDetail', ReturnType<typeof select>, State> {
  static select = select;

  state: State = {Comment: this.props.params.Comment ?? ''};

  /**
   * A second request would undo the change of status, or replace the password that is about to be shown, also from a
   * form that was left and opened again.
   */
  private readonly guard = new PressGuard(this.props.dispatch, `player ${this.props.params.UserId}`);
  private readonly about = {UserId: this.props.params.UserId};
  private readonly body = JSON.stringify(this.about);

  private readonly goBack = () => this.navBack(undefined, {Comment: this.state.Comment, UID: this.props.params.UID});

  private readonly handleAliasChange = () =>
    this.navPush('C_P_AliasChange', {
      ...this.props.params,
      Name: this.state.Comment,
      callback: ({alias}) => this.setState({Comment: alias}),
    });

  private jumpTransferInOut(type: number) {
    const {params} = this.props;
    this.navPush('C_TransferInOut', {
      ...params,
      ...creditOf.in(this.readState(), this.about),
      Comment: this.state.Comment,
      FullName: this.state.Comment || params.FullName,
      type,
    });
  }

  private readonly handlerChangeStatus = (forbids: boolean) =>
    this.guard.run((dispatch) => {
      const {UserId} = this.props.params;
      const note = (isForbidden?: boolean) =>
        dispatch({type: ACTION_TYPES.CREDIT_PLAYER_TURNED, payload: {UserId, isForbidden}});
      this.setState({forbids});
      dispatch(
        callApi({
          api: API_PATHS.API_CREDIT_PLAYER_CHANGE_STATUS,
          body: this.body,
          success: () => {
            note(forbids);
            refreshPlayerLists();
            Toast.showSuccess({title: t('page.Common_Success')});
          },
          failOut: (failure) => {
            if (typeof failure !== 'string') return;
            // Without an answer it may have been turned over all the same. The guard holds until that is known.
            note();
            dispatch(readPlayers());
          },
          done: () => this.setState({forbids: undefined}),
        }),
      );
    });

  private readonly handleResetPwd = () => {
    const uid = this.props.params.UID ?? '';
    // Unfiltered, and also when this screen has been closed: the password is told only once.
    const success = (pwd: string | number | null) =>
      pwd ? this.props.dispatch(pushRoute('C_ResetPassword', {uid, pwd: String(pwd)})) : showFailure({Status: 'E100'});
    const failCatch = (failure: Failure) =>
      failureCode(failure) === RESET_TOO_SOON && this.isOnTop()
        ? tell(this, {title: t('page.C_ResetPassword_TIME_LIMIT')})
        : showFailure(failure);
    this.guard.run((dispatch) =>
      dispatch(callApi({api: API_PATHS.API_CHANGE_PLAYER_PASSWORD, body: this.body, success, failCatch})),
    );
  };

  private renderStatus() {
    const {theme, isForbidden, params} = this.props;
    const isOpen = this.state.forbids ?? isForbidden[params.UserId];
    const row = {theme, title: t('page.Forbidden_Player'), hasLine: false};
    // While nobody knows it there is nothing to turn over, and a press only asks again.
    if (isOpen === undefined)
      return <SettingRow {...row} detail={UNKNOWN} callback={() => this.props.dispatch(readPlayers())} />;
    return <SettingRow {...row} isSwitch isOpen={isOpen} callback={this.handlerChangeStatus} />;
  }

  render() {
    const {theme, params, Currency} = this.props;
    const {Comment} = this.state;
    return (
      <Page theme={theme} title={t('page.Common_Detail')} leftAction={this.goBack}>
        <FriendHeaderCard
          theme={theme}
          name={shownName({...params, Comment})}
          uid={params.UID}
          avatarId={params.AvatarId}
          avatarImg={params.AvatarImg}
        />
        <SettingRow
          theme={theme}
          title={t('page.Common_Edit_Alias')}
          hasLine={false}
          callback={this.handleAliasChange}
        />
        <UpToDate reading={creditOf} about={this.about}>
          {(credit) => (
            <CreditFigures
              theme={theme}
              currency={Currency}
              figures={pointsAndChips(credit?.PlayerBalance, credit?.PlayerReward)}
              style={styles.figures}
            />
          )}
        </UpToDate>
        {CHANGE_ROWS.map(({type, icon}) => (
          <WalletMenuCell
            key={type}
            isImage
            theme={theme}
            icon={icon}
            title={changeTitle(type)}
            callback={() => this.jumpTransferInOut(type)}
          />
        ))}
        <SettingRow
          theme={theme}
          title={t('page.C_ResetPassword')}
          callback={() => ask(this, t('page.Login_Password_Reset_Alert'), this.handleResetPwd)}
        />
        {this.renderStatus()}
      </Page>
    );
  }
}

const styles = StyleSheet.create({figures: {marginVertical: 8}});
