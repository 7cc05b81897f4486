/*
 * Shows the searchable list of add-on groups, with two summary tiles above it and the sheet that
 * creates or edits a group. The search text feeds the growing list, which supplies the rows and
 * the loading state. One record form is shared by the add button, the rows, the row menu and the
 * copy action, and `AddonSheet` shows whatever that form has open. Each row turns the stored type,
 * limits and option flags of its group into two lines of text.
 */
import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { BentoRows, BentoThumb } from '@/ui/bento/BentoList';
import { BentoCell, BentoGrid, BentoTile } from '@/ui/bento/BentoTile';
import { ListLayout } from '@/ui/crud/ListLayout';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { useGrowingList } from '@/ui/crud/useGrowingList';
import { useRecordForm } from '@/ui/crud/useRecordForm';
import { useRowMenu } from '@/ui/crud/useRowMenu';
import '@/texts/catalogue/addons';
import { AddonSheet } from './AddonSheet';
import { addonRecord, toCopy } from './addonForm';
import { type AddonGroup, useAddonsQuery, useDeleteAddonMutation } from './api';
import { isAvailable, keptOptions } from './optionRows';
import { ruleSummary } from './ruleSummary';

export function AddonsScreen() {
  const t = useT();
  const [search, setSearch] = useState('');
  const { page, rows, state, pull, button } = useGrowingList(useAddonsQuery, search);
  const form = useRecordForm(addonRecord);
  // This stays undefined until a page has loaded, and the tile then shows a dash instead of 0.
  // Options whose `status` is false are not counted.
  const optionCount = page?.rows.flatMap((group) => keptOptions(group.addon_details)).length;

  // The copy has a null id and only new option rows, so saving it creates another group and leaves
  // the original and its options alone.
  const duplicate = (group: AddonGroup) => form.open(toCopy(group, t('addons.copySuffix')));
  const menu = useRowMenu({
    kind: 'addon',
    nameOf: (group) => group.addon_name,
    onEdit: form.edit,
    more: (group) => [{ key: 'duplicate', icon: 'copy', label: t('addons.duplicate'), onPress: () => duplicate(group) }],
    onDelete: useDeleteAddonMutation(),
    deletedMessage: t('addons.deleted'),
  });

  return (
    <ListLayout
      pull={pull}
      add={{ label: t('addons.add'), onPress: () => form.open() }}
      summary={
        <BentoGrid>
          <BentoCell>
            <BentoTile
              tone="accent"
              icon="shopping-cart"
              label={t('addons.total')}
              value={String(page?.total ?? '–')}
              caption={t('addons.caption')}
            />
          </BentoCell>
          <BentoCell>
            <BentoTile
              icon="list"
              label={t('addons.options')}
              value={String(optionCount ?? '–')}
              caption={t('addons.onThisPage')}
            />
          </BentoCell>
        </BentoGrid>
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('addons.search') }}
      state={{
        ...state,
        errorTitle: t('addons.loadFailed'),
        emptyIcon: 'shopping-cart',
        emptyTitle: t('addons.emptyTitle'),
        emptyDescription: search.trim() ? t('addons.noMatch') : `${t('addons.emptyDescription')} ${t('addons.emptyAction')}`,
      }}
      rows={<BentoRows rows={rows} Row={AddonRow} onEdit={form.edit} onMenu={menu.open} />}
    >
      {button}

      <AddonSheet form={form} />
      {menu.sheets}
    </ListLayout>
  );
}

/**
 * The keys are in upper case because `AddonRow` converts the stored type before the lookup. Each
 * value is the last part of a text key, so a new value here also needs a text under `addons.`.
 */
const TYPES: Record<string, string> = { '': 'noType', SELECT: 'onlyOne', MULTISELECT: 'several', MULTISELECTQTY: 'several' };

function AddonRow(props: MenuRowProps<AddonGroup>) {
  const t = useT();
  const { addon_name, addon_type, addon_details, image_url, image_url_s3 } = props.row;
  const options = keptOptions(addon_details);
  // An option without an availability flag counts as available, so only an explicit "off" value
  // makes it sold out.
  const soldOut = options.filter((option) => !isAvailable(option.is_available)).length;
  const type = addon_type?.trim() ?? '';
  // The type is free text, so its case and outer spaces are ignored: " select " finds `onlyOne`. A
  // type that is not in the table has no key, and the row shows it as it was typed.
  const typeKey = TYPES[type.toUpperCase()];
  const rule = t(...ruleSummary(props.row));
  return (
    <MenuRow
      {...props}
      leading={<BentoThumb uri={image_url_s3 || image_url} name={addon_name} />}
      title={addon_name || t('addons.unnamed')}
      lines={[
        `${typeKey ? t(`addons.${typeKey}`) : type} · ${t('addons.optionCount', { count: options.length })}`,
        soldOut > 0 ? `${rule} · ${t('addons.summary.soldOut', { count: soldOut })}` : rule,
      ]}
    />
  );
}
