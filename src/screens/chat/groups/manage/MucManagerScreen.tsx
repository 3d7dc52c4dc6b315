import {StyleSheet, View} from 'react-native';
import {Page} from '@/components/page/Page';
import {GROUP_ROLES} from '@/core/chat/chatRow';
import {CommonStyles} from '@/core/look/commonStyles';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {tell} from '@/core/overlay/alerts';
import type {RootState} from '@/core/store/state';
import {t} from '@/i18n';
import {MemberGrid} from '../MemberGrid';
import {displayName} from '../members';
import {openMemberCard} from '../memberSteps';

const select = ({muc, app}: RootState) => ({
  members: muc.GroupMembers,
  isOwner: muc.Current?.Role === GROUP_ROLES.owner,
  /** 0: no manager can be appointed at present. */
  maxLimit: app.ChatGroup?.ChatGroupAdministratorsCount ?? 0,
});

/** The owner and the managers. The owner also appoints and dismisses them here. */
export class MucManagerScreen extends BaseScreen<'mucManager', ReturnType<typeof select>> {
  static select = select;

  private handleRemove = () => this.navPush('mucManageSel', {isRemove: true});

  private handleAdd = () => {
    if (this.props.maxLimit) this.navPush('mucManageSel', {isRemove: false});
    else tell(this, {title: t('page.Muc_Manage_Forbidden')});
  };

  render() {
    const {theme, members, isOwner, maxLimit} = this.props;
    const palette = THEME_PALETTES[theme];
    const title = t('page.Muc_Manager');
    const heading = [styles.heading, {color: palette.txtDarkColor}];
    const count = members.filter(({Role}) => Role === GROUP_ROLES.manager).length;
    return (
      <Page isPlain theme={theme} title={title}>
        <View style={styles.head}>
          <SvgIcon name={ICONS.vq_muc_admin} size={80} color={palette.themeColor} />
          <Text style={heading}>{title}</Text>
        </View>
        <View style={CommonStyles.line_8(theme)} />
        <Text style={heading}>{title}</Text>
        <MemberGrid
          theme={theme}
          space={60}
          members={members.filter(({Role}) => Role !== GROUP_ROLES.member)}
          nameOf={displayName}
          hasBadge={({Role}) => Role === GROUP_ROLES.owner}
          onRemove={isOwner && count > 0 ? this.handleRemove : undefined}
          onAdd={isOwner && (!maxLimit || count < maxLimit) ? this.handleAdd : undefined}
          onMember={(member) => openMemberCard(this, member)}
        />
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  head: {alignItems: 'center', paddingVertical: 40},
  heading: {marginTop: 20, marginHorizontal: StyleConstants.designSpace_Big, fontSize: StyleConstants.textBig1},
});
