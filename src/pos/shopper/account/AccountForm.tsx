import { type ReactNode, useState } from 'react';
import { Button } from '@/kit/Button';
import { Card } from '@/kit/Card';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import type { PosResponse, PosResult } from '@/pos/data/request';
import { useShopperToken } from '@/pos/data/shopperSession';
import { ResponseBanner } from '@/pos/kit/ResponseBanner';
import { ShopperPage } from '../ShopperPage';

/** Returns the body of the response, even if the request was refused. Returns undefined if no response arrived. */
export const readResponseBody = ({ response, error }: PosResult): PosResponse | undefined => response ?? error?.response?.data;

type Props = { title: string; submit: () => Promise<PosResponse | undefined>; children: ReactNode };

const NOT_SIGNED_IN = { status: false, message: 'No customer is signed in to the online store.' };

/** A page with fields and a button. The message of the last response is shown above the fields. */
export function AccountForm({ title, submit, children }: Props) {
  const [response, setResponse] = useState<PosResponse>();
  const isSignedIn = !!useShopperToken();
  const { busy, run } = useOneAtATime();
  const send = () => run(async () => setResponse(await submit()));
  return (
    <ShopperPage
      title={title}
      maxWidth={520}
      busy={busy}
      actions={<Button size="lg" block icon="check" label="Submit" loading={busy} onPress={send} />}
    >
      <ResponseBanner response={response ?? (isSignedIn ? undefined : NOT_SIGNED_IN)} />
      <Card>{children}</Card>
    </ShopperPage>
  );
}
