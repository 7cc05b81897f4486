import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { matching } from '@/lib/text/search';
import { BentoSearch } from '@/ui/bento/BentoControls';
import { BentoRows, BentoThumb } from '@/ui/bento/BentoList';
import { StatusChip } from '@/ui/bento/StatusChip';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudModal } from '@/ui/crud/CrudModal';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useLoadMore } from '@/ui/crud/paging';
import { useOneTap } from '@/ui/crud/useOneTap';
import { useRecordChange } from '@/ui/crud/useRecordForm';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { useOpening } from '@/ui/hooks/useOpening';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { SectionHead } from '@/ui/tiles/SectionCard';
import '@/texts/operations/commission';
import type { useStaffsQuery } from '../../staff/api';
import { staffRulesRecord } from '../api';
import type { CommissionSettings } from '../records';
import { listedStaff, type Member } from './listedStaff';
import { RuleEditor } from './RuleEditor';
import { rulesSummary } from './ruleDraft';
import { useRulesForm } from './useRulesForm';

type Props = { settings: CommissionSettings; accounts: ReturnType<typeof useStaffsQuery> };

export function StaffRules({ settings, accounts }: Props) {
  const t = useT();
  const copy = useCrudCopy();
  const changeRules = useRecordChange(staffRulesRecord);
  const oneTap = useOneTap();
  const sheet = useOpening<Member>();
  const [menuMember, setMenuMember] = useState<Member>();
  const [search, setSearch] = useState('');
  const [onlyWithRules, setOnlyWithRules] = useState(false);

  const members = listedStaff(accounts.data?.rows ?? [], settings.staff_overrides);
  const membersWithRules = members.filter((member) => member.rules);
  const foundMembers = matching(onlyWithRules ? membersWithRules : members, search, ({ name }) => [name]);
  const { visible, button } = useLoadMore(foundMembers, 20, [search, onlyWithRules]);

  const followShop = ({ id, name }: Member) =>
    oneTap.run(id, () => changeRules(id, { type: 'NONE', categories: [] }), t('commission.nowFollows', { name }));
  const actionsOf = (member: Member): CrudAction[] => [
    { key: 'edit', icon: 'edit', label: copy('edit'), onPress: () => sheet.open(member) },
    {
      key: 'shop',
      icon: 'rotate-ccw',
      label: t('commission.useShopRule'),
      disabled: !member.rules,
      onPress: () => followShop(member),
    },
  ];

  return (
    <View style={styles.section}>
      <SectionHead title={t('commission.staffTitle')} subtitle={t('commission.staffHelp')} />
      {members.length > 0 && (
        <>
          <BentoSearch value={search} onChangeText={setSearch} placeholder={t('commission.search')} />
          <ChipTabs
            scroll
            options={[
              { key: false, label: t('commission.filter.all'), count: members.length },
              { key: true, label: t('commission.filter.own'), count: membersWithRules.length },
            ]}
            value={onlyWithRules}
            onChange={setOnlyWithRules}
          />
        </>
      )}
      <CrudListState
        isLoading={accounts.isLoading && foundMembers.length === 0}
        error={accounts.error}
        onRetry={accounts.refetch}
        isEmpty={foundMembers.length === 0}
        emptyIcon="user"
        emptyTitle={t(members.length ? 'commission.noMatch' : 'commission.noStaffTitle')}
        emptyDescription={members.length ? undefined : t('commission.noStaffHelp')}
      >
        <BentoRows rows={visible} Row={MemberRow} onEdit={sheet.open} onMenu={setMenuMember} />
      </CrudListState>
      {button}

      <CrudActionSheet
        open={!!menuMember}
        title={menuMember?.name}
        actions={menuMember ? actionsOf(menuMember) : []}
        onClose={() => setMenuMember(undefined)}
      />
      {sheet.opened && <StaffRulesSheet member={sheet.opened.subject} onClose={sheet.close} />}
    </View>
  );
}

function MemberRow(props: MenuRowProps<Member>) {
  const t = useT();
  const locale = useLocale();
  const { name, rules } = props.row;
  return (
    <MenuRow
      {...props}
      leading={<BentoThumb name={name} size={44} radius={22} />}
      title={name}
      lines={[rules ? rulesSummary(rules, locale, { ofStaff: true }) : t('commission.usesShop')]}
      badge={rules && <StatusChip tone="lavender" label={t('commission.override')} />}
    />
  );
}

type SheetProps = { member: Member; onClose: () => void };

function StaffRulesSheet({ member, onClose }: SheetProps) {
  const t = useT();
  const form = useRulesForm(staffRulesRecord, member, { isOpen: true });
  const save = async () => (await form.save()) && onClose();

  return (
    <CrudModal
      {...form.modal}
      open
      title={t('commission.staffSheetTitle', { name: member.name })}
      description={t('commission.staffSheetHelp')}
      onConfirm={save}
      onClose={onClose}
    >
      <RuleEditor form={form} noneLabel={t('commission.type.USE_SHOP')} />
    </CrudModal>
  );
}

const styles = StyleSheet.create({ section: { gap: 10, marginTop: 14 } });
