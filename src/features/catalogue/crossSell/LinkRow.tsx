/*
 * Shows one linked product in the editor, with fields for its type and label and buttons to move
 * or remove it. The row keeps no state of its own. It turns each action into a function from the
 * old list to the new one and passes it to `onChange`, and the result comes back through the
 * props.
 */
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { IconButton } from '@/kit/Button';
import { Input } from '@/kit/Input';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { swapped } from '@/lib/swapped';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { Inset } from '@/ui/tiles/Inset';
import '@/texts/catalogue/crossSell';
import { LABEL_MAX, LINK_TYPES, linkTypeKey, linkTypeOf } from './crossSellRecords';
import type { DraftLink } from './linksDraft';
import { RelatedLine } from './ProductLine';

type Props = {
  row: DraftLink;
  /**
   * The current place in the list, from 0. The row shows it plus 1.
   */
  index: number;
  isLast: boolean;
  busy: boolean;
  /**
   * Locks the choice of type, while `busy` locks the label and the buttons.
   */
  isSaving: boolean;
  /**
   * Takes a function and not a finished list, so a change can start from the latest list and not
   * from the one this row was drawn with.
   */
  onChange: (change: (links: DraftLink[]) => DraftLink[]) => void;
};

export function LinkRow({ row, index, isLast, busy, isSaving, onChange }: Props) {
  const t = useT();
  const { color } = useUi();
  // Finds the link by its id, so the edit reaches the right one even if the order has changed.
  const edit = (changes: Partial<DraftLink>) =>
    onChange((links) => links.map((link) => (link.id === row.id ? { ...link, ...changes } : link)));
  // Returns a handler, so nothing moves during rendering. The buttons are disabled at the ends: of
  // three links, the one at index 2 can only move up.
  const move = (step: 1 | -1) => () => onChange((links) => swapped(links, index, step));
  const remove = () => onChange((links) => links.filter(({ id }) => id !== row.id));

  // The label is cut in code as well as by the input, so typing here cannot put a longer one into
  // the draft.
  return (
    <Inset style={styles.card}>
      <View style={styles.line}>
        <Txt v="bodyBold" color={color.muted}>
          {index + 1}
        </Txt>
        <RelatedLine related={row} />
      </View>
      {!!row.product?.deleted && (
        <Txt v="small" color={color.danger}>
          {t('crossSell.deletedHint')}
        </Txt>
      )}
      {row.type === 'UPSELL' && <Txt v="small">{t('crossSell.upsellHint')}</Txt>}
      <CrudSelectField
        label={t('crossSell.typeLabel')}
        options={LINK_TYPES.map((value) => ({ value, label: t(linkTypeKey(value)) }))}
        value={linkTypeOf(row.type)}
        disabled={isSaving}
        onChange={(type: string) => edit({ type })}
      />
      <Input
        editable={!busy}
        value={row.label}
        onChangeText={(label) => edit({ label: label.slice(0, LABEL_MAX) })}
        maxLength={LABEL_MAX}
        placeholder={t('crossSell.labelPlaceholder')}
        accessibilityLabel={t('crossSell.labelPlaceholder')}
      />
      <View style={styles.line}>
        <Txt v="tiny" style={styles.rest}>
          {t('crossSell.labelHint', { count: row.label.length, max: LABEL_MAX })}
        </Txt>
        <IconButton icon="arrow-up" label={t('crossSell.moveUp')} disabled={busy || index === 0} onPress={move(-1)} />
        <IconButton icon="arrow-down" label={t('crossSell.moveDown')} disabled={busy || isLast} onPress={move(1)} />
        <IconButton icon="x" variant="danger" label={t('crossSell.remove')} disabled={busy} onPress={remove} />
      </View>
    </Inset>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  rest: { flex: 1 },
});
