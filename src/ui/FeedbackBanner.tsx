import { useState } from 'react';
import { View } from 'react-native';
import { useTemporaryState } from '@/kit/hooks/useTemporaryState';
import { Txt } from '@/kit/Txt';
import { Notice } from '@/ui/tiles/Notice';

export type Feedback = { tone: 'success' | 'error'; message: string };

/** Holds the result of the last action. The result disappears after some time. */
export const useTimedFeedback = useTemporaryState<Feedback>;

/** Holds the result of the last save. A success disappears after some time, but a failure stays. */
export function useSaveFeedback(milliseconds: number) {
  const [success, setSuccess] = useTimedFeedback(milliseconds);
  const [failure, setFailure] = useState<Feedback | null>(null);
  function setFeedback(feedback: Feedback | null) {
    const failed = feedback?.tone === 'error';
    setSuccess(failed ? null : feedback);
    setFailure(failed ? feedback : null);
  }
  return [failure ?? success, setFeedback] as const;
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
