import {AliasForm} from '@/components/people/AliasForm';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {Toast} from '@/core/overlay/Toast';
import {doAliasChange} from '@/domain/friends/players';
import {t} from '@/i18n';
import {refreshPlayerLists, type OpenedPlayer} from '../creditCalls';
import {isReservedAlias} from '../creditRules';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `Name` is the present alias. */
    C_P_AliasChange: OpenedPlayer & {Name: string; callback?: (result: {alias: string}) => void};
  }
}

export class CreditAliasChangeScreen extends BaseScreen<'C_P_AliasChange'> {
  private readonly handleAliasChange = (alias: string) => {
    if (isReservedAlias(alias)) return;
    const {params, dispatch} = this.props;
    dispatch(
      doAliasChange({UserId: params.UserId, NickName: alias, FullName: params.Comment ?? ''}, () => {
        refreshPlayerLists();
        const callback = () => this.navBackTo('C_FriendDetail', {alias});
        Toast.showSuccess({title: t('page.Common_Alias_Success'), callback});
      }),
    );
  };

  render() {
    const {theme, params} = this.props;
    return (
      <AliasForm
        isRequired
        theme={theme}
        title={t('page.Common_Edit_Alias01')}
        name={params.Name}
        alias={params.Name}
        onConfirm={this.handleAliasChange}
      />
    );
  }
}
