import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Txt } from '@/kit/Txt';
import { Notice } from '@/ui/tiles/Notice';

export type Feedback = { tone: 'success' | 'error'; message: string };

/** How the last attempt went. It goes by itself after a while; a newer one stays its own full time. */
export function useTimedFeedback(milliseconds: number) {
  const [feedback, setFeedback] = useState<Feedback | null>(null);
  useEffect(() => {
    if (!feedback) return;
    const timer = setTimeout(() => setFeedback(null), milliseconds);
    return () => clearTimeout(timer);
  }, [feedback, milliseconds]);
  return [feedback, setFeedback] as const;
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
