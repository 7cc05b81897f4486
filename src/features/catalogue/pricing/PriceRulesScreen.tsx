import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoSearch } from '@/ui/bento/BentoPieces';
import { BentoTile } from '@/ui/bento/BentoTile';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudListState } from '@/ui/crud/CrudListState';
import { CrudDeleteConfirm } from '@/ui/crud/CrudModal';
import { CrudFab } from '@/ui/crud/PageActions';
import { CrudLoadMore, useGrowLimit, useKeepPrevious } from '@/ui/crud/paging';
import { useCrudCopy } from '@/ui/crud/useCrudCopy';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useOneTap } from '@/ui/crud/useOneTap';
import { DashboardFrame } from '@/ui/frame/DashboardFrame';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/priceRules';
import { PriceRuleRow } from './PriceRuleRow';
import { PriceRuleSheet } from './PriceRuleSheet';
import { buildPayload, createEmptyForm, isRuleActive, NAME_MAX, type PriceRule, recordToForm } from './priceRulePayload';
import {
  useDeletePriceRuleMutation,
  usePriceRuleOptionsQuery,
  usePriceRulesQuery,
  useUpdatePriceRuleMutation,
} from './priceRulesApi';

export function PriceRulesScreen() {
  const t = useT();
  const copy = useCrudCopy();
  const toast = useToast();
  const [search, setSearch] = useState('');
  const [menu, setMenu] = useState<PriceRule>();
  const { limit, more } = useGrowLimit(20, [search]);
  const { data, error, isFetching, isRefetching, refetch } = usePriceRulesQuery({ search, page: 1, limit });
  const { data: options } = usePriceRuleOptionsQuery();
  const updateRule = useUpdatePriceRuleMutation();
  const deleteRule = useDeletePriceRuleMutation();
  const form = useCrudForm(createEmptyForm());
  const removal = useCrudDelete(({ id }: PriceRule) => deleteRule(id), t('priceRules.deleted'));
  const oneTap = useOneTap();

  const page = useKeepPrevious(data);
  // The rows of another search do not stand in for one that has failed.
  const rules = (error ? data : page)?.rows ?? [];
  const remaining = error || !page ? 0 : page.total - rules.length;

  const edit = (rule: PriceRule) => form.open(recordToForm(rule));

  function duplicate(rule: PriceRule) {
    const name = `${rule.name ?? ''} ${t('priceRules.copySuffix')}`.trim().slice(0, NAME_MAX);
    form.open({ ...recordToForm(rule), id: null, name });
  }

  /** A rule is only ever sent whole, so one that the form would refuse is mended first. */
  function toggleActive(rule: PriceRule, is_active: boolean) {
    const built = buildPayload({ ...recordToForm(rule), is_active });
    if ('payload' in built) return oneTap.run(rule.id, () => updateRule({ id: rule.id, ...built }), t('priceRules.updated'));
    toast.error(t(built.error));
    edit(rule);
  }

  const actionsOf = (rule: PriceRule): CrudAction[] => [
    { key: 'edit', icon: 'edit', label: copy('edit'), onPress: () => edit(rule) },
    {
      key: 'toggle',
      icon: isRuleActive(rule) ? 'pause-circle' : 'play-circle',
      label: t(isRuleActive(rule) ? 'priceRules.turnOff' : 'priceRules.turnOn'),
      disabled: oneTap.busy.includes(rule.id),
      onPress: () => toggleActive(rule, !isRuleActive(rule)),
    },
    { key: 'duplicate', icon: 'copy', label: t('priceRules.duplicate'), onPress: () => duplicate(rule) },
    { key: 'delete', icon: 'trash-2', label: copy('delete'), danger: true, onPress: () => removal.ask(rule) },
  ];

  return (
    <DashboardFrame
      refreshing={isRefetching}
      onRefresh={refetch}
      fab={<CrudFab label={t('priceRules.add')} onPress={() => form.open()} />}
    >
      <BentoTile
        icon="repeat"
        label={t('priceRules.total')}
        value={String(page?.total ?? '–')}
        caption={page ? t('priceRules.activeCount', { n: page.rows.filter(isRuleActive).length }) : t('priceRules.subtitle')}
      />
      <BentoSearch value={search} onChangeText={setSearch} placeholder={t('priceRules.search')} />
      <CrudListState
        isLoading={!page && !error}
        error={error}
        errorTitle={t('priceRules.loadFailed')}
        onRetry={refetch}
        isEmpty={rules.length === 0}
        emptyIcon="repeat"
        emptyTitle={t('priceRules.emptyTitle')}
        emptyDescription={
          search.trim() ? t('priceRules.noMatch') : `${t('priceRules.emptyDescription')} ${t('priceRules.emptyAction')}`
        }
      >
        <BentoRows
          rows={rules}
          Row={PriceRuleRow}
          options={options}
          busy={oneTap.busy}
          onEdit={edit}
          onMenu={setMenu}
          onToggle={toggleActive}
        />
      </CrudListState>
      {remaining > 0 && <CrudLoadMore remaining={remaining} loading={isFetching} onPress={more} />}

      <PriceRuleSheet form={form} />
      <CrudActionSheet
        open={!!menu}
        title={menu?.name}
        actions={menu ? actionsOf(menu) : []}
        onClose={() => setMenu(undefined)}
      />
      <CrudDeleteConfirm {...removal.confirm} itemLabel={removal.row && (removal.row.name || `price rule #${removal.row.id}`)} />
    </DashboardFrame>
  );
}
