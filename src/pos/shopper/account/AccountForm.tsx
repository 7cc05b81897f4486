import { type ReactNode, useState } from 'react';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import type { PosAnswer, PosReply } from '@/pos/data/request';
import { ResponseBanner } from '@/pos/kit/ResponseBanner';
import { ShopperPage } from '../ShopperPage';

/** What the back end said, under whichever HTTP status; nothing where it did not answer. */
export const saidIn = ({ reply, error }: PosAnswer): PosReply | undefined => reply ?? error?.response?.data;

type Props = { title: string; submit: () => Promise<PosReply | undefined>; children: ReactNode };

/** A card of fields, its button, and the last reply over it. */
export function AccountForm({ title, submit, children }: Props) {
  const [reply, setReply] = useState<PosReply>();
  const { busy, run } = useOneAtATime();
  const send = () => run(async () => setReply(await submit()));
  return (
    <ShopperPage
      title={title}
      maxWidth={520}
      busy={busy}
      actions={<Button size="lg" block icon="check" label="Submit" loading={busy} onPress={send} />}
    >
      <ResponseBanner response={reply} />
      <Card>{children}</Card>
    </ShopperPage>
  );
}
