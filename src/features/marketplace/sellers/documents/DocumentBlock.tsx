/*
 * Shows one uploaded document with its status, dates, notes and buttons. The component holds no
 * state of its own: the texts come from `useDocumentLines`, the allowed reviews from the rules,
 * and the handlers and busy flags from the `actions` of the parent. Because blocks can share one
 * `actions` object, the parent has to render its `sheets`, or the dialogs for rejecting and
 * deleting would not appear.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { Button } from '@/kit/Button';
import { useUi } from '@/kit/KitProvider';
import { Divider } from '@/kit/Rows';
import { Txt } from '@/kit/Txt';
import { isNotOff, isOn } from '@/lib/net/flags';
import { joinWithDots } from '@/lib/text/joinWithDots';
import { StatusChip } from '@/ui/bento/StatusChip';
import '@/texts/marketplace/sellerDocuments';
import type { SellerDocument } from './api';
import { canApprove, canReject, documentName, documentTone } from './rules';
import type { DocumentActions } from './useDocumentActions';
import { useDocumentLines } from './useDocumentLines';

/** A document on the page of its seller. */
export function DocumentBlock({ document, actions }: { document: SellerDocument; actions: DocumentActions }) {
  const t = useT();
  const { color } = useUi();
  // `validity` is null if there is nothing to say about dates, and its line is then left out.
  const { uploaded, validity } = useDocumentLines(document);
  const { id, status, review_note } = document;
  const name = documentName(document);
  // Builds the props that the buttons have in common. The accessibility label includes the
  // document name, because the buttons of several blocks have the same visible text.
  const button = (key: string, action: (document: SellerDocument) => unknown) => ({
    size: 'sm' as const,
    label: t(key),
    accessibilityLabel: `${t(key)}: ${name}`,
    // Passes the whole document, because a review needs its `revision` as well as its id.
    onPress: () => action(document),
  });

  // A pending document has both review buttons, an approved one only reject, a rejected one only
  // approve, and an expired one neither. `isReviewing` disables the review buttons of every block
  // that shares `actions`, while the loading state of the view button is limited to the document
  // with the matching id.
  return (
    <View style={styles.block}>
      <Divider style={styles.rule} />
      <View style={styles.head}>
        <Txt v="bodyBold" style={styles.name}>
          {isOn(document.required) ? `${name} *` : name}
        </Txt>
        <StatusChip label={t(`r18.ver.status.${status}`) || status} tone={documentTone(status)} />
      </View>
      <Txt v="small">{joinWithDots(uploaded, !isNotOff(document.in_config) && t('r18.ver.notInConfig'))}</Txt>
      {validity && (
        <Txt v="small" color={validity.soon ? color.danger : undefined}>
          {validity.text}
        </Txt>
      )}
      {status === 'EXPIRED' && <Txt v="small">{t('r19.doc.expiredHint')}</Txt>}
      {!!review_note && <Txt v="small">{t('r18.ver.note', { note: review_note })}</Txt>}
      <View style={styles.buttons}>
        <Button {...button('r18.ver.view', actions.view)} variant="surface" loading={actions.opening === id} />
        {canApprove(document) && (
          <Button {...button('r18.ver.approve', actions.approve)} variant="soft" disabled={actions.isReviewing} />
        )}
        {canReject(document) && (
          <Button {...button('r18.ver.reject', actions.askToReject)} variant="soft" disabled={actions.isReviewing} />
        )}
        <Button {...button('r18.ver.deleteDoc', actions.askToDelete)} variant="danger" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 4 },
  rule: { marginVertical: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8 },
  name: { flex: 1 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginTop: 6 },
});
