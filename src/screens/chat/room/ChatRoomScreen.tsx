import {createRef} from 'react';
import {KeyboardAvoidingView, StyleSheet, View} from 'react-native';
import {ImageViewer} from '@/components/images/ImageViewer';
import {NavBar} from '@/components/navBar/NavBar';
import {NoticeBar} from '@/components/notice/NoticeBar';
import {withPermission} from '@/components/permissions/permissionGate';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import type {Bubble} from '@/core/chat/bubbleFactory';
import {ChatTypes} from '@/core/chat/chatMessage';
import type {OpenChat} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {messageList} from '@/core/chat/messageList';
import {fetchWholePicture} from '@/core/chat/receivedMessages';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {BaseScreen} from '@/core/navigation/BaseScreen';
import {isOpen} from '@/core/navigation/navUtil';
import type {Opener} from '@/core/navigation/opener';
import {isWebAddress} from '@/core/network/addresses';
import {failureCode} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import {tell} from '@/core/overlay/alerts';
import {Toast} from '@/core/overlay/Toast';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RootState} from '@/core/store/state';
import {flushChats, FLUSH_DELAY_MS, isClosed, isMuted, retryMessage} from '@/domain/chat/outbox';
import {Writer} from '@/domain/chat/Writer';
import {openPlayerCard} from '@/domain/friends/players';
import {doMucConfirmList, doMucInfoGet, NOT_A_MEMBER} from '@/domain/groups/groupCalls';
import type {JoinRequests} from '@/domain/groups/groupRecords';
import {choosePictures} from '@/domain/pictures/choosePictures';
import {inMainCurrency, mainWallet} from '@/domain/wallet/walletCalls';
import {ownText, resultText, t} from '@/i18n';
import type {PickOptions, PictureSource} from '@/platform/media/pictures.types';
import {InputBar, type InputBarHandle, type InputHandlers} from './input/InputBar';
import {closeRequest} from './joinRequestLine';
import {MessageList} from './list/MessageList';
import type {BubbleTaps} from './list/MessageRow';
import {stopVoice, toggleVoice} from './list/voicePlayback';
import {RedPacketDialog, type RedBagInfo} from './packets/RedPacketDialog';
import {RoomPackets} from './packets/RoomPackets';
import {addPartner, openPartnerDetails, openTransfer} from './roomPeople';
import {hasDetails, menuEntries, roomTitle, type MenuEntry} from './roomRules';

const PICKING: Record<PictureSource, PickOptions> = {album: {most: 9}, camera: {}};

const select = ({xmpp, user, app}: RootState) => ({
  chat: xmpp.currentChat,
  userType: user.UserType,
  brands: app.AccessCodeArray,
  groupLimit: app.ChatGroup?.GroupPeopleMaxLimit ?? 0,
});

type Selected = ReturnType<typeof select>;

type State = {
  /** The chat whose partner has turned out to be a friend already. */
  friendChatId?: string;
  redBagInfo?: RedBagInfo;
  imageData?: string;
};

/** One conversation: the open chat of the store, also when another takes its place, as a new group does. */
export class ChatRoomScreen extends BaseScreen<'chatRoom', Selected, State> {
  static select = select;

  state: State = {};
  private readonly bar = createRef<InputBarHandle>();
  /** For what is asked about the open chat: a notification may bring another into this room before the answer. */
  private readonly here = (): Opener => {
    const {dispatch, chat} = this.props;
    const isOnTop = () => this.isOnTop() && this.readState().xmpp.currentChat?.id === chat?.id;
    return {props: {dispatch}, navPush: this.navPush.bind(this), isOnTop};
  };
  private readonly packets = new RoomPackets(this.here, (redBagInfo) => this.setState({redBagInfo}));

  componentDidMount() {
    this.resendSoon();
  }

  componentDidUpdate({chat: before}: Selected) {
    if (before?.id === this.props.chat?.id) return;
    stopVoice();
    this.packets.closeDialog();
    this.setState({imageData: undefined});
    this.resendSoon();
  }

  componentWillUnmount() {
    stopVoice();
    this.packets.closeDialog();
    // The next chat, and its room, may have been opened before this one closes.
    const {xmpp, nav} = this.readState();
    const hasSuccessor = isOpen(nav, ({routeName, key}) => routeName === 'chatRoom' && key !== this.props.route.key);
    if (xmpp.currentChat?.id === this.props.chat?.id && !hasSuccessor)
      this.props.dispatch({type: ACTION_TYPES.CHAT_ROOM_BACK});
  }

  private resendSoon() {
    const {chat, dispatch} = this.props;
    if (chat) this.after(FLUSH_DELAY_MS, () => dispatch(flushChats(chat.id)));
  }

  private get isReferrer() {
    const {chat} = this.props;
    return chat?.isReferrer === 1 && !chat.isMuc && this.state.friendChatId !== chat.id;
  }

  private handleChatEndBack = () => {
    this.closeInput();
    this.navPop();
  };

  private handleOutStatus(isOut: boolean) {
    const title = t(isOut ? 'page.Muc_Out_Tip' : 'page.Muc_Forbidden_Tip');
    tell(this, {title, confirmAction: this.handleChatEndBack});
  }

  /** The chat, if it is not closed to the user. If it is, he is told. */
  private usableChat() {
    const {chat} = this.props;
    if (!chat || !isClosed(chat)) return chat ?? undefined;
    this.handleOutStatus(Boolean(chat.isOut));
    return undefined;
  }

  /** The chat, if the user may also speak in it. If not, he is told. */
  private writableChat(): OpenChat | undefined {
    const chat = this.usableChat();
    if (!chat || !isMuted(chat)) return chat && {...chat, isReferrer: this.isReferrer ? 1 : 0};
    Toast.showError({title: t('page.Common_Mute')});
    return undefined;
  }

  private writer() {
    const chat = this.writableChat();
    return chat && new Writer(chat, this.props.dispatch);
  }

  private closeInput = () => this.bar.current?.close();

  private async sendPictures(source: PictureSource) {
    const writer = this.writer();
    if (!writer) return;
    for (const picture of await choosePictures(source, PICKING[source])) {
      if (picture.isVideo) return Toast.showError({title: resultText('VideoNotSupport')});
      await writer.picture(picture);
    }
  }

  private onSendRedBag() {
    const chat = this.writableChat();
    if (!chat) return;
    const route = chat.isMuc ? 'sendRedPacketGroup' : 'sendRedPacket';
    const here = this.here();
    const then = () => here.isOnTop() && this.navPush(route, {chat});
    const {dispatch} = this.props;
    const {Currency} = this.readState().user;
    dispatch(inMainCurrency(() => dispatch(mainWallet.ask({Currency}, then))));
  }

  private readonly menu: Record<MenuEntry, () => unknown> = {
    gallery: () => this.sendPictures('album'),
    camera: () =>
      withPermission(this, 'camera', {refused: {text: ownText('allowCamera')}}, () => void this.sendPictures('camera')),
    redenvelope: () => this.onSendRedBag(),
    transfer: () => this.props.chat && openTransfer(this.here(), this.props.chat),
  };

  private readonly input: InputHandlers = {
    sendText: (text) => {
      const writer = this.writer();
      writer?.text(text);
      return Boolean(writer);
    },
    withMicrophone: (step) =>
      void withPermission(this, 'microphone', {refused: {text: ownText('allowMicrophone')}}, step),
    startVoice: () => {
      stopVoice();
      return Boolean(this.writableChat());
    },
    endVoice: () => {
      const writer = this.writer();
      return writer && ((address, seconds) => void writer.voice(address, seconds));
    },
    choose: (entry) => {
      this.closeInput();
      this.menu[entry]();
    },
    modeChanged: () => messageList.of(this.props.chat?.id ?? '')?.scrollToEnd(),
  };

  /** A picture from a foreign host, or one that could not be fetched when it came, is fetched now. */
  private async showPicture({msgId, isOutgoing, status, data, mediaPath}: Bubble) {
    if (isOutgoing || !isWebAddress(data)) return this.setState({imageData: mediaPath});
    if (status === 'send_going') return;
    const here = this.here();
    messageList.update(msgId, {status: 'send_going'});
    const whole = await fetchWholePicture(msgId, data, ChatStore.getMessage(msgId)?.mediaPath);
    messageList.update(msgId, {status});
    if (here.isOnTop()) this.setState({imageData: whole ?? mediaPath});
  }

  private readonly taps: BubbleTaps = {
    message: (bubble) => {
      if (bubble.msgType === ChatTypes.message.image) return void this.showPicture(bubble);
      const chat = this.usableChat();
      if (chat && bubble.msgType === ChatTypes.message.voice) toggleVoice(bubble);
      if (chat && bubble.msgType === ChatTypes.message.redenvelope) this.packets.handleRedBagClick(chat, bubble);
    },
    avatar: (bubble) => {
      this.closeInput();
      if (this.usableChat()) openPlayerCard(this.here(), bubble.fromUser.userId);
    },
    status: ({msgId}) => {
      const chat = this.writableChat();
      if (chat) this.props.dispatch(retryMessage(chat, msgId));
    },
    event: (bubble) => {
      const chat = this.usableChat();
      const {type} = bubble.extras ?? {};
      if (chat && type === ChatTypes.system.red_envelope) this.packets.handleRedBagEventClick(chat, bubble);
      if (chat && type === ChatTypes.system.invite_confirm) this.handleInviteConfirmClick(chat, bubble);
    },
  };

  private handleInviteConfirmClick({groupId}: OpenChat, {msgId, extras}: Bubble) {
    const here = this.here();
    const callback = () => closeRequest(msgId);
    const open = (requests: JoinRequests) => {
      if (requests.InvitationList?.length)
        return here.isOnTop() && this.navPush('mucConfirm', {...requests, isChat: true, callback});
      Toast.showSuccess({title: ownText('decided')});
      callback();
    };
    this.props.dispatch(doMucConfirmList(groupId, extras?.id ?? '', open));
  }

  private handleMucAction = () => {
    this.closeInput();
    const chat = this.usableChat();
    if (!chat) return;
    const here = this.here();
    if (!chat.isMuc) return openPartnerDetails(here, chat, this.props.params.AccessCode);
    this.props.dispatch(
      doMucInfoGet(
        chat.groupId,
        () => here.isOnTop() && this.navPush('mucDetail'),
        (failure) => {
          if (failureCode(failure) !== NOT_A_MEMBER) showFailure(failure);
          else if (here.isOnTop()) this.handleOutStatus(true);
        },
      ),
    );
  };

  private handleReferrerAdd = () => {
    const {chat} = this.props;
    if (chat?.chatCode) addPartner(this, chat.chatCode, () => this.setState({friendChatId: chat.id}));
  };

  render() {
    const {chat, theme, userType, brands, groupLimit, params} = this.props;
    const {redBagInfo, imageData} = this.state;
    const palette = THEME_PALETTES[theme];
    return (
      <KeyboardAvoidingView
        behavior="padding"
        // On Android the app's frame has already made room for the keyboard.
        enabled={DeviceInfo.deviceOS === 'ios'}
        style={[styles.fill, {backgroundColor: palette.bgColor}]}
      >
        <NavBar
          theme={theme}
          title={roomTitle(chat)}
          leftAction={this.handleChatEndBack}
          right={
            hasDetails(chat, userType, groupLimit) && (
              <SvgIcon name={ICONS.vq_more} size={24} color={palette.txtDarkColor} style={styles.more} />
            )
          }
          rightLabel={t('page.Common_Chat_Info')}
          rightAction={this.handleMucAction}
        />
        {this.isReferrer && (
          <NoticeBar
            theme={theme}
            type="referrer"
            detail={t('page.Player_No_Friend')}
            actionTitle={t('page.Friend_Add')}
            callback={this.handleReferrerAdd}
          />
        )}
        {/* A draft for one chat must not be left standing in the next. */}
        <View key={chat?.id} style={styles.fill}>
          {chat ? (
            <MessageList chat={chat} theme={theme} taps={this.taps} closeInput={this.closeInput} />
          ) : (
            <View style={styles.fill} />
          )}
          <InputBar
            ref={this.bar}
            theme={theme}
            isMute={Boolean(chat && isMuted(chat))}
            entries={menuEntries(chat, {userType, brands, partnerBrand: params.AccessCode})}
            on={this.input}
          />
        </View>
        <ImageViewer
          modalVisible={Boolean(imageData)}
          imageData={imageData}
          close={() => this.setState({imageData: undefined})}
        />
        {redBagInfo && (
          <RedPacketDialog info={redBagInfo} closeCb={this.packets.closeDialog} callback={this.packets.openDetails} />
        )}
      </KeyboardAvoidingView>
    );
  }
}

const styles = StyleSheet.create({fill: {flex: 1}, more: {paddingHorizontal: 15}});
