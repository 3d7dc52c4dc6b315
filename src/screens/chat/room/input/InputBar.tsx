import {memo, useCallback, useEffect, useImperativeHandle, useRef, useState, type Ref} from 'react';
import {StyleSheet, View} from 'react-native';
import {ICONS} from '@/core/look/icons';
import {THEME_PALETTES, type ThemeKey} from '@/core/look/palettes';
import {SvgIcon} from '@/core/look/SvgIcon';
import {Touchable} from '@/core/look/Touchable';
import {NavUtil} from '@/core/navigation/navUtil';
import {useBackButton} from '@/core/navigation/useBackButton';
import {useAppSelector} from '@/core/store/hooks';
import {ownText, t} from '@/i18n';
import {KeepFocus} from '@/platform/views/KeepFocus';
import {ROOM_ICONS} from '../roomIcons';
import type {MenuEntry} from '../roomRules';
import {MessageField, type MessageFieldHandle} from './MessageField';
import {EmojiPanel, MorePanel} from './panels';
import type {KeepRecording} from './Recording';
import {TalkButton} from './TalkButton';

export type InputBarHandle = {
  /** Puts away the keyboard and the panels. */
  close(): void;
};

export type InputHandlers = {
  /** Says whether the text was taken. */
  sendText: (text: string) => boolean;
  /** Runs the step once the microphone may be used. */
  withMicrophone: (step: () => void) => void;
  /** Says whether the user may speak. */
  startVoice: () => boolean;
  /** Gives what sends the recording, to the chat that is open as it ends. */
  endVoice: () => KeepRecording | undefined;
  choose: (entry: MenuEntry) => void;
  /** The user has turned to a panel or the microphone. */
  modeChanged: () => void;
};

type Props = {theme: ThemeKey; isMute: boolean; entries: MenuEntry[]; on: InputHandlers; ref: Ref<InputBarHandle>};

type Mode = 'text' | 'voice' | 'emoji' | 'more';

export const InputBar = memo(function InputBar({theme, isMute, entries, on, ref}: Props) {
  const palette = THEME_PALETTES[theme];
  const [mode, setMode] = useState<Mode>('text');
  const [hasText, setHasText] = useState(false);
  const [focusRequests, setFocusRequests] = useState(0);
  const draft = useRef<MessageFieldHandle>(null);

  const close = useCallback(() => {
    draft.current?.blur();
    setMode((current) => (current === 'voice' ? current : 'text'));
  }, []);
  useImperativeHandle(ref, () => ({close}), [close]);
  // A notification may open another screen over an open panel.
  const showsPanel = useAppSelector(
    ({nav}) => (mode === 'emoji' || mode === 'more') && NavUtil.getCurrentNav(nav) === 'chatRoom',
  );
  useBackButton(showsPanel, close);
  // The field can take the focus only once it shows again.
  useEffect(() => {
    if (focusRequests) draft.current?.focus();
  }, [focusRequests]);

  function turnTo(next: Mode) {
    if (next !== 'text') draft.current?.blur();
    setMode(next);
    // Whoever answers an old message goes on seeing it while he writes.
    if (next !== 'text') on.modeChanged();
  }

  function toggle(wanted: Mode) {
    if (mode === wanted) {
      setMode('text');
      setFocusRequests((count) => count + 1);
    } else if (wanted === 'voice') on.withMicrophone(() => turnTo(wanted));
    else turnTo(wanted);
  }

  const modeKey = (wanted: Mode, icon: string, label: string) => {
    const leadsBack = mode === wanted && wanted !== 'more';
    return (
      <Touchable aria-label={leadsBack ? ownText('keyboard') : label} style={styles.key} onPress={() => toggle(wanted)}>
        <SvgIcon name={leadsBack ? ROOM_ICONS.keyboard : icon} size={28} color={palette.txtDarkColor} />
      </Touchable>
    );
  };
  const insert = useCallback((emoji: string) => draft.current?.insert(emoji), []);
  const deleteBack = useCallback(() => draft.current?.deleteBack(), []);
  const send = useCallback((returnedAt?: number) => draft.current?.send(returnedAt), []);

  return (
    <View>
      <View style={[styles.bar, {backgroundColor: palette.bgColor_01, borderColor: palette.lineColor_01}]}>
        {modeKey('voice', ROOM_ICONS.microphone, t('page.Msg_Voice'))}
        {mode === 'voice' && <TalkButton palette={palette} onStart={on.startVoice} onEnd={on.endVoice} />}
        <MessageField
          ref={draft}
          palette={palette}
          isHidden={mode === 'voice'}
          placeholder={isMute ? t('page.Common_Mute') : undefined}
          onFocus={() => turnTo('text')}
          onFilled={setHasText}
          onSend={on.sendText}
          onReturn={send}
        />
        {modeKey('emoji', ROOM_ICONS.smiley, ownText('emoji'))}
        {modeKey('more', ICONS.vq_nav_add, t('page.Common_More'))}
        {hasText && mode !== 'voice' && (
          <KeepFocus>
            <Touchable aria-label={ownText('send')} activeOpacity={0.6} style={styles.key} onPress={() => send()}>
              <View style={[styles.send, {backgroundColor: palette.themeColor}]}>
                <SvgIcon name={ROOM_ICONS.send} size={18} color={palette.btnColor} />
              </View>
            </Touchable>
          </KeepFocus>
        )}
      </View>
      {mode === 'emoji' && <EmojiPanel palette={palette} onEmoji={insert} onDelete={deleteBack} />}
      {mode === 'more' && <MorePanel palette={palette} entries={entries} onChoose={on.choose} />}
    </View>
  );
});

const centred = {alignItems: 'center', justifyContent: 'center'} as const;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    paddingHorizontal: 4,
    paddingVertical: 6,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  key: {...centred, width: 40, height: 40},
  send: {...centred, width: 34, height: 34, borderRadius: 17},
});
