import {useEffect} from 'react';
import {AccessibilityInfo} from 'react-native';

/** Has a phone's screen reader say the text when it appears or changes. In the browser `role="alert"` does that. */
export function useAnnouncement(text: string | undefined) {
  useEffect(() => {
    if (text) AccessibilityInfo.announceForAccessibility(text);
  }, [text]);
}
