/*
 * Shows the service buttons, a confirmation dialog and the floating home button on one page, and
 * the update dialog on another. The first page keeps whether it is asking and which button was
 * pressed last. The second takes its starting state from the address and then changes it through
 * the dialog's own callbacks.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {AppButton} from '@/core/look/AppButton';
import {FloatingHomeButton} from '@/core/navigation/FloatingHomeButton';
import {ConfirmModal} from '@/core/overlay/ConfirmModal';
import {ServiceContactButton} from '@/core/service/ServiceContactButton';
import {UpdateDialog} from '@/core/updates/UpdateDialog';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';

export function StartPage({theme}: PageProps) {
  const [reported, report] = useState<string>();
  const [isAsking, setAsking] = useState(false);
  // Called while rendering, it returns the handler for one button. The dialog's visibility is held
  // here, so the handler has to clear the flag itself; without that the dialog would stay open
  // after an answer.
  const answer = (button: string) => () => {
    setAsking(false);
    report(button);
  };
  return (
    <Sheet>
      <Reported value={reported} />
      <Specimen title="Customer service">
        <View style={styles.row}>
          <ServiceContactButton theme={theme} callback={() => report('service')} />
          <ServiceContactButton theme={theme} isDark callback={() => report('service')} />
          <ServiceContactButton theme={theme} isNav callback={() => report('service')} />
        </View>
      </Specimen>
      <Specimen title="Confirmation">
        <AppButton title="Ask" theme={theme} onPress={() => setAsking(true)} />
      </Specimen>
      <ConfirmModal
        visible={isAsking}
        theme={theme}
        title="Leave the group?"
        content="Its messages stay on this phone."
        cancelTitle="Stay"
        cancelAction={answer('cancel')}
        confirmTitle="Leave"
        confirmAction={answer('confirm')}
      />
      <FloatingHomeButton isShow theme={theme} onPress={() => report('home')} />
    </Sheet>
  );
}

/** The dialog covers the page, so the address chooses its state: `&status=2&type=3&isCheck`. */
export function UpdatePage({theme}: PageProps) {
  const query = new URLSearchParams(location.search);
  // The address counts only for the first render, after which the callbacks set the status. A
  // missing parameter gives 1, while `status=0` stays 0 because `??` replaces only null and
  // undefined. `isCheck` goes by presence, so even `isCheck=false` turns it on.
  const [status, setStatus] = useState(Number(query.get('status') ?? 1));
  return (
    <UpdateDialog
      status={status}
      type={Number(query.get('type') ?? 1)}
      isCheck={query.has('isCheck')}
      percent="42.50%"
      theme={theme}
      callback={() => setStatus(2)}
      onSkip={() => setStatus(0)}
    />
  );
}

const styles = StyleSheet.create({row: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingHorizontal: 10}});
