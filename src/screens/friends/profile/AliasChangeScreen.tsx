import {AliasForm} from '@/components/people/AliasForm';
import {LocalDbService} from '@/core/database/localDbService';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {Toast} from '@/core/overlay/Toast';
import {doAliasChange, type SinglePlayerInfo} from '@/domain/friends/players';
import {t} from '@/i18n';
import {asFriend, doChatUpdate} from './friendRecord';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** Without an alias the friend's own name is handed back. */
    aliasChange: SinglePlayerInfo & {callback?: (result: {alias: string}) => void};
  }
}

export class AliasChangeScreen extends BaseScreen<'aliasChange'> {
  private readonly friend = asFriend(this.props.params);

  private readonly save = (NickName: string) => {
    const {dispatch} = this.props;
    const {FriendUserId, FullName, Name} = this.friend;
    dispatch(
      doAliasChange({UserId: FriendUserId, NickName, FullName}, () => {
        const callback = () => this.navPop({alias: NickName || FullName});
        Toast.showSuccess({title: t('page.Common_Alias_Success'), callback});
        LocalDbService.updateAlias(this.readState().user.Code, {
          FriendUserCode: FriendUserId,
          NickName,
          FullName,
          Name,
        });
        dispatch(doChatUpdate({...this.friend, Name: NickName}));
      }),
    );
  };

  render() {
    const {Name, FullName} = this.friend;
    return (
      <AliasForm
        theme={this.props.theme}
        title={t('page.Common_Edit_Alias')}
        name={FullName}
        alias={Name === FullName ? '' : Name}
        onConfirm={this.save}
      />
    );
  }
}
