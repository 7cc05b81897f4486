import { View } from 'react-native';
import { usePassing } from '@/kit/hooks/usePassing';
import { Txt } from '@/kit/Txt';
import { Notice } from '@/ui/tiles/Notice';

export type Feedback = { tone: 'success' | 'error'; message: string };

/** How the last attempt went, for a while. */
export const useTimedFeedback = usePassing<Feedback>;

export function FeedbackBanner({ feedback }: { feedback: Feedback | null }) {
  if (!feedback) return null;
  const failed = feedback.tone === 'error';
  return (
    <View accessibilityRole="alert" accessibilityLiveRegion="polite">
      <Notice tone={failed ? 'danger' : 'success'} icon={failed ? 'alert-circle' : 'check-circle'}>
        <Txt v="smallBold">{feedback.message}</Txt>
      </Notice>
    </View>
  );
}
