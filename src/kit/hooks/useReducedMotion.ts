import { AccessibilityInfo } from 'react-native';
import { create } from 'zustand';

const useSetting = create(() => ({ reduced: false }));
const set = (reduced: boolean) => useSetting.setState({ reduced });

AccessibilityInfo.isReduceMotionEnabled().then(set);
AccessibilityInfo.addEventListener('reduceMotionChanged', set);

/** Whether the user has turned off animations in the system settings. */
export const useReducedMotion = (): boolean => useSetting((setting) => setting.reduced);
