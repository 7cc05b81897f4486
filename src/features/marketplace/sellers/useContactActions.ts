/*
 * Builds the menu entries that write to or call a seller. A contact that is missing or empty gets
 * no entry, so a seller without both yields an empty list.
 */
import { useT } from '@/core/i18n/translate';
import { mailLink } from '@/lib/links/mailLink';
import { dialLink } from '@/lib/links/phone';
import { openLink } from '@/platform/apps/openLink';
import type { CrudAction } from '@/ui/crud/CrudActionSheet';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/marketplace/sellers';
import type { SellerRecord } from './records';

export function useContactActions() {
  const t = useT();
  const toast = useToast();
  const entry = (key: 'mail' | 'call', contact: string, link: string | null): CrudAction => ({
    key,
    icon: key === 'mail' ? 'mail' : 'phone',
    label: `${t(`sellers.${key}`)} ${contact}`,
    // The right side runs just when `openLink` resolves to a falsy value, so the user gets a
    // message if the link did not open.
    onPress: async () => (await openLink(link)) || toast.error(t(`sellers.${key}Failed`)),
  });
  return ({ email, phone }: SellerRecord): CrudAction[] => [
    ...(email ? [entry('mail', email, mailLink(email))] : []),
    ...(phone ? [entry('call', phone, dialLink(phone))] : []),
  ];
}
