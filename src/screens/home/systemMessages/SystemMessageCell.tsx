import {useMemo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {DebouncedTouchable} from '@/core/look/DebouncedTouchable';
import {IMAGES} from '@/core/look/images';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {StyleConstants} from '@/core/look/styleConstants';
import {cardStyles, CardText, NoticePreview, ThinLine} from './cardParts';
import {MessageBody} from './messageBodies';
import {kindOf, parseMessage, textOf, type ParsedMessage, type SystemMessage} from './systemMessage';
import {messageTime, SystemMessageUtil} from './systemMessageUtil';

export type SystemMessageCellProps = {
  theme: ThemeKey;
  data: SystemMessage;
  /** False puts a red dot on the picture. */
  isRead?: boolean;
  /** Is given true when the notice below a reward was pressed. */
  callback?: (onNotice?: true) => void;
  /** Credit users see their transactions without a currency. */
  userType?: number;
  /** A press on a warning of frequent logins leads to the password form, and the card says so. */
  offersPasswordChange?: boolean;
};

const PRESSED_OPACITY = 0.7;

/** One system message as a card. */
export function SystemMessageCell({theme, data, isRead = true, callback, ...reader}: SystemMessageCellProps) {
  const message = useMemo(() => parseMessage(data), [data]);
  const {PushType, Title, Summary} = message.extras;
  const kind = kindOf(message.type, PushType);
  // The reward's notice lies beside the card's touchable: screen readers do not reach one button inside another.
  return (
    <View role="article" style={[styles.card, {backgroundColor: THEME_PALETTES[theme].bgColor_01}]}>
      <DebouncedTouchable activeOpacity={PRESSED_OPACITY} onPress={() => callback?.()}>
        <Head theme={theme} message={message} isRead={isRead} />
        <ThinLine theme={theme} />
        {kind && <MessageBody {...message} {...reader} kind={kind} theme={theme} />}
      </DebouncedTouchable>
      {kind === 'reward' && !!Title && (
        <DebouncedTouchable activeOpacity={PRESSED_OPACITY} onPress={() => callback?.(true)}>
          <Image aria-hidden source={IMAGES.vq_system_line_reward} resizeMode="stretch" style={styles.perforation} />
          <NoticePreview theme={theme} title={textOf(Title)} text={textOf(Summary)} />
        </DebouncedTouchable>
      )}
    </View>
  );
}

function Head({theme, message, isRead}: {theme: ThemeKey; message: ParsedMessage; isRead: boolean}) {
  const {type, extras} = message;
  const picture = SystemMessageUtil.getSystemIcon(type, extras.PushType);
  return (
    <View style={[cardStyles.band, cardStyles.row]}>
      <View aria-hidden>
        {!!picture && <Image source={picture} style={styles.picture} />}
        {!isRead && <View style={[styles.dot, {backgroundColor: THEME_PALETTES[theme].txtRedColor}]} />}
      </View>
      <CardText theme={theme} style={cardStyles.wide}>
        {SystemMessageUtil.getSystemTitle(type, extras.PushType)}
      </CardText>
      <CardText theme={theme} look="faint" style={styles.time}>
        {messageTime(message)}
      </CardText>
    </View>
  );
}

const gap = StyleConstants.designSpace;

const styles = StyleSheet.create({
  card: {marginTop: gap, marginHorizontal: gap, borderRadius: 8, overflow: 'hidden'},
  picture: {width: 30, height: 30, borderRadius: 15},
  dot: {position: 'absolute', top: 0, right: 0, width: 8, height: 8, borderRadius: 4},
  time: {fontSize: StyleConstants.textMin},
  perforation: {width: '100%', height: 20},
});
