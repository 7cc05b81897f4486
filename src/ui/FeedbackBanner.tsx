import { useState } from 'react';
import { View } from 'react-native';
import { usePassing } from '@/kit/hooks/usePassing';
import { Txt } from '@/kit/Txt';
import { Notice } from '@/ui/tiles/Notice';

export type Feedback = { tone: 'success' | 'error'; message: string };

/** How the last attempt went, for a while. */
export const useTimedFeedback = usePassing<Feedback>;

/** How the last save went. Only good news passes: that nothing was saved stays until the next try. */
export function useSaveFeedback(milliseconds: number) {
  const [done, setDone] = useTimedFeedback(milliseconds);
  const [failure, setFailure] = useState<Feedback | null>(null);
  function setFeedback(feedback: Feedback | null) {
    const failed = feedback?.tone === 'error';
    setDone(failed ? null : feedback);
    setFailure(failed ? feedback : null);
  }
  return [failure ?? done, setFeedback] as const;
}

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
