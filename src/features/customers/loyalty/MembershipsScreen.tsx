import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/i18n/translate';
import { useUi } from '@/kit/KitProvider';
import { Txt } from '@/kit/Txt';
import { formatCurrency } from '@/lib/numbers/money';
import { num } from '@/lib/numbers/number';
import { ActiveChip } from '@/ui/bento/ActiveChip';
import { BentoThumb } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import '@/texts/customers/loyalty';
import { RecordsPage } from '@/ui/crud/RecordsPage';
import { levelRecord, type MemberLevel, useDeleteMembershipMutation, useMembershipsQuery } from './levelsApi';
import { MemberLevelForm } from './MemberLevelForm';
import { isActive, swatchOf } from './rules';

export function MembershipsScreen() {
  const t = useT();
  const form = useRecordForm(levelRecord);
  const remove = useDeleteMembershipMutation();
  return (
    <RecordsPage
      useList={useMembershipsQuery}
      searchDelay={350}
      icon="award"
      words={{
        add: t('levels.add'),
        search: t('levels.search'),
        loadFailed: t('levels.loadFailed'),
        empty: t('levels.empty'),
        emptyHint: t('levels.emptyHint'),
        noMatch: t('levels.noMatch'),
      }}
      summary={(total) => (
        <BentoTile
          tone="accent"
          icon="award"
          label={t('levels.title')}
          value={String(total ?? '–')}
          caption={t('levels.caption')}
        />
      )}
      Row={LevelRow}
      onAdd={() => form.open()}
      menu={{
        kind: 'membership',
        nameOf: (level) => level.membership_name,
        onEdit: form.edit,
        onDelete: remove,
      }}
    >
      {() => <MemberLevelForm form={form} />}
    </RecordsPage>
  );
}

function LevelRow(props: MenuRowProps<MemberLevel>) {
  const t = useT();
  const { color } = useUi();
  const { row } = props;
  const swatch = swatchOf(row.color);
  return (
    <MenuRow
      {...props}
      leading={
        <View>
          <BentoThumb uri={row.membership_image_url} name={row.membership_name} />
          {swatch && <View style={[styles.swatch, { backgroundColor: swatch, borderColor: color.surface }]} />}
        </View>
      }
      title={row.membership_name || t('levels.unnamed')}
      lines={[
        <Txt key="rule" v="small">
          {t('levels.line', { grade: num(row.grade), minimum: formatCurrency(row.minimum_transaction) })}
        </Txt>,
        <ActiveChip key="status" active={isActive(row)} />,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  swatch: { position: 'absolute', right: -3, bottom: -3, width: 16, height: 16, borderRadius: 8, borderWidth: 2 },
});
