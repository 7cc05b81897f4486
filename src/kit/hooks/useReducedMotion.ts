import { AccessibilityInfo } from 'react-native';
import { create } from 'zustand';

const useSetting = create(() => ({ reduced: false }));
const storeSetting = (reduced: boolean) => useSetting.setState({ reduced });

AccessibilityInfo.isReduceMotionEnabled().then(storeSetting);
AccessibilityInfo.addEventListener('reduceMotionChanged', storeSetting);

/** Whether the user has turned off animations in the system settings. */
export const useReducedMotion = (): boolean => useSetting((setting) => setting.reduced);
