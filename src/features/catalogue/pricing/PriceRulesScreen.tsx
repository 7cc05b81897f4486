import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { useShopTimezone } from '@/core/shop/timeZones';
import { useDay } from '@/kit/hooks/useDay';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { ListLayout } from '@/ui/crud/ListLayout';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useOneTap } from '@/ui/crud/useOneTap';
import { useRecordChange, useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/priceRules';
import { PriceRuleRow } from './PriceRuleRow';
import { PriceRuleSheet } from './PriceRuleSheet';
import { findFault, isRuleActive, isRuleOver, NAME_MAX, type PriceRule } from './priceRulePayload';
import { priceRuleRecord, useDeletePriceRuleMutation, usePriceRuleOptionsQuery, usePriceRulesQuery } from './priceRulesApi';

export function PriceRulesScreen() {
  const t = useT();
  const toast = useToast();
  const today = useDay(useShopTimezone());
  const [search, setSearch] = useState('');
  const { page, rows, state, pull, button } = useGrowingList(usePriceRulesQuery, search);
  const { data: options } = usePriceRuleOptionsQuery();
  const form = useRecordForm(priceRuleRecord);
  const changeRule = useRecordChange(priceRuleRecord);
  const oneTap = useOneTap();

  function duplicate(rule: PriceRule) {
    const name = `${rule.name ?? ''} ${t('priceRules.copySuffix')}`.trim().slice(0, NAME_MAX);
    form.open({ ...priceRuleRecord.values(rule), id: null, name });
  }

  /** Switches a rule on or off. If the rule has an error, opens its form instead, because this change saves the whole rule. */
  function toggleActive(rule: PriceRule, is_active: boolean) {
    const fault = findFault(priceRuleRecord.values(rule));
    if (!fault) return oneTap.run(rule.id, () => changeRule(rule.id, { is_active }), t('priceRules.updated'));
    toast.error(t(fault.error));
    form.edit(rule);
  }

  const menu = useRowMenu({
    kind: 'price rule',
    nameOf: (rule) => rule.name,
    onEdit: form.edit,
    onDelete: useDeletePriceRuleMutation(),
    deletedMessage: t('priceRules.deleted'),
    more: (rule) => [
      {
        key: 'toggle',
        icon: isRuleActive(rule) ? 'pause-circle' : 'play-circle',
        label: t(isRuleActive(rule) ? 'priceRules.turnOff' : 'priceRules.turnOn'),
        disabled: oneTap.busy.includes(rule.id),
        onPress: () => toggleActive(rule, !isRuleActive(rule)),
      },
      { key: 'duplicate', icon: 'copy', label: t('priceRules.duplicate'), onPress: () => duplicate(rule) },
    ],
  });

  return (
    <ListLayout
      pull={pull}
      add={{ label: t('priceRules.add'), onPress: () => form.open() }}
      summary={
        <BentoTile
          tone="accent"
          icon="repeat"
          label={t('priceRules.total')}
          value={String(page?.total ?? '–')}
          caption={
            page
              ? t('priceRules.activeCount', {
                  n: page.rows.filter((rule) => isRuleActive(rule) && !isRuleOver(rule, today)).length,
                })
              : t('priceRules.subtitle')
          }
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('priceRules.search') }}
      state={{
        ...state,
        errorTitle: t('priceRules.loadFailed'),
        emptyIcon: 'repeat',
        emptyTitle: t('priceRules.emptyTitle'),
        emptyDescription: search.trim()
          ? t('priceRules.noMatch')
          : `${t('priceRules.emptyDescription')} ${t('priceRules.emptyAction')}`,
      }}
      rows={
        <BentoRows
          rows={rows}
          Row={PriceRuleRow}
          options={options}
          today={today}
          busyIds={oneTap.busy}
          onEdit={form.edit}
          onMenu={menu.open}
          onToggle={toggleActive}
        />
      }
    >
      {button}

      <PriceRuleSheet form={form} />
      {menu.sheets}
    </ListLayout>
  );
}
