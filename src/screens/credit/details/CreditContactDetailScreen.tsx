import {Image, StyleSheet, View} from 'react-native';
import {Page} from '@/components/page/Page';
import {AvatarSource, type Avatar} from '@/core/look/avatarSource';
import {CommonStyles} from '@/core/look/commonStyles';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Text} from '@/core/look/Text';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import type {PageName} from '@/core/navigation/pages';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RootState} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {t} from '@/i18n';

type ChatContact = Sparse<{
  Name: string;
  FullName: string;
  AvatarId: Avatar;
  /** His UID. */
  PlayerZunCode: string;
  SignatureInfo: string;
  FriendUserCode: string;
  Currency: string;
}>;

declare module '@/core/navigation/params' {
  interface RouteParams {
    /** `isMuc`: the opener is a group chat. */
    C_ContactDetail: ChatContact & {
      fromPage?: PageName;
      isMuc?: boolean;
      callback?: (result: Pick<ChatContact, 'Name'>) => void;
    };
  }
}

const select = ({user}: RootState) => ({Currency: user.Currency});

/** @unused The card of somebody in a chat. Only the way back to the room leads anywhere: the credit area has no other. */
export class CreditContactDetailScreen extends BaseScreen<'C_ContactDetail', ReturnType<typeof select>> {
  static select = select;

  componentDidMount() {
    const {params, dispatch} = this.props;
    if (params.isMuc || params.fromPage === 'mucMembers') return;
    dispatch({type: ACTION_TYPES.APP_REFRESH_CHAT_CONTACTS_INFO, payload: {...params}, isUpdate: false});
  }

  private readonly jumpToChatRoom = () => {
    const {fromPage, isMuc, Name} = this.props.params;
    if (fromPage === 'chatRoom' && !isMuc) this.navBack(undefined, {Name});
    else if (fromPage === 'mucDetail') this.navBackTo('chatRoom');
  };

  private renderAction(icon: string, title: string) {
    const color = THEME_PALETTES[this.props.theme].themeColor;
    return (
      <View style={[styles.row, styles.action]}>
        <SvgIcon name={icon} size={25} color={color} />
        <Text style={[styles.actionTitle, {color}]}>{title}</Text>
      </View>
    );
  }

  render() {
    const {theme, params, Currency} = this.props;
    const line = <View style={CommonStyles.line} />;
    return (
      <Page theme={theme} title={t('page.Common_Detail')} leftAction={() => this.navBack()}>
        <View style={[styles.row, styles.header]}>
          <Image aria-hidden source={AvatarSource.getAvatar(params.AvatarId ?? 0)} style={styles.avatar} />
          <View style={styles.names}>
            <Text style={styles.name}>{params.Name}</Text>
            <Text style={styles.uid}>{` UID: ${params.PlayerZunCode ?? ''}`}</Text>
          </View>
        </View>
        {line}
        {!!params.SignatureInfo && (
          <>
            <View style={[styles.row, styles.entry]}>
              <Text style={styles.label}>{t('page.Common_Signature')}</Text>
              <Text style={styles.signature}>{params.SignatureInfo}</Text>
            </View>
            {line}
          </>
        )}
        <View style={[styles.row, styles.entry]}>
          <Text style={styles.label}>{t('page.Common_Edit_Alias')}</Text>
          <SvgIcon name={ICONS.vq_next} size={16} color={StyleConstants.grayColor} />
        </View>
        <DebouncedTouchable style={styles.chat} onPress={this.jumpToChatRoom}>
          {this.renderAction(ICONS.vq_action_chat, t('page.Common_Chat'))}
        </DebouncedTouchable>
        {Currency === params.Currency && (
          <>
            {line}
            {this.renderAction(ICONS.vq_action_transfer, t('page.Transfer'))}
          </>
        )}
      </Page>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 10,
    backgroundColor: StyleConstants.whiteColor,
  },
  header: {height: 90},
  avatar: {width: 70, height: 70, borderRadius: 35},
  names: {flex: 1, gap: 5},
  name: {fontSize: 16, fontWeight: 'bold', lineHeight: 24, color: '#444'},
  uid: {fontSize: 14, color: '#666'},
  entry: {minHeight: 40, justifyContent: 'space-between'},
  label: {fontSize: 14, color: '#444'},
  signature: {flex: 1, textAlign: 'right', fontSize: 13, lineHeight: 24, color: '#444'},
  chat: {marginTop: 15},
  action: {height: 50, justifyContent: 'center'},
  actionTitle: {fontSize: 16},
});
