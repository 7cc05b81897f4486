import { AccessibilityInfo } from 'react-native';
import { create } from 'zustand';

const useSetting = create(() => ({ reduced: false }));
const set = (reduced: boolean) => useSetting.setState({ reduced });

AccessibilityInfo.isReduceMotionEnabled().then(set);
AccessibilityInfo.addEventListener('reduceMotionChanged', set);

/** The system's wish for less motion, kept up to date while the app runs. */
export const useReducedMotion = (): boolean => useSetting((setting) => setting.reduced);
