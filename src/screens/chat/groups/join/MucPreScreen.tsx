import {Page} from '@/components/page/Page';
import {FriendHeaderCard} from '@/components/people/FriendHeaderCard';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {RootState} from '@/core/store/state';
import {openPlayerCard} from '@/domain/friends/players';
import {t} from '@/i18n';
import {AddCell} from '../memberBlocks';
import {mayShareGroup} from './joinRules';

const select = ({user, app}: RootState) => ({currency: user.Currency, brands: app.AccessCodeArray});

/** The details of a one-to-one chat: the partner, and the way to make a group with him. */
export class MucPreScreen extends BaseScreen<'mucPre', ReturnType<typeof select>> {
  static select = select;

  render() {
    const {theme, params} = this.props;
    const {memberArr} = params;
    const [partner] = memberArr;
    return (
      <Page theme={theme} title={t('page.Common_Chat_Info')}>
        <FriendHeaderCard
          hasNext
          theme={theme}
          name={partner?.Name}
          uid={params.UID}
          avatarId={partner?.AvatarId}
          callback={partner && (() => openPlayerCard(this, partner.FriendUserCode))}
        />
        {mayShareGroup(params, this.props) && (
          <AddCell
            theme={theme}
            title={t('page.Muc_Members_Add')}
            onPress={() => this.navPush('mucSel', {memberArr})}
          />
        )}
      </Page>
    );
  }
}
