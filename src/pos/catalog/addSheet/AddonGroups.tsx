import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusPill } from '@/kit/Badges';
import { useTemporaryState } from '@/kit/hooks/useTemporaryState';
import { Icon } from '@/kit/icons/Glyph';
import { useUi } from '@/kit/KitProvider';
import { Tap } from '@/kit/Tap';
import { CENTER_TEXT, Txt } from '@/kit/Txt';
import {
  type AddonGroupLink,
  type AddonOption,
  type AddonSelections,
  getAddonRuleHint,
  isOptionAvailable,
  validateAddonSelection,
} from '@/lib/sale/addonRule';
import { useMoney } from '@/pos/data/shopFacts';
import { OptionRow } from '@/pos/kit/OptionRow';
import { say, verbatim } from '@/pos/language/current';
import { PhotoWell } from '../productPills';
import { type AddonTap, clickAddon, countOf, optionsOf } from './addonChoices';
import { SheetCard } from './SheetCard';
import { addonText } from './sheetChecks';

const NOTICE_MS = 2500;

type Props = {
  groups: AddonGroupLink[];
  addons: AddonSelections;
  withPictures: boolean;
  /** Called after every tap, even if nothing has changed. `index` is the position of the group. */
  onChange: (addons: AddonSelections, index: number) => void;
  groupRef: (index: number) => Ref<View>;
};

export function AddonGroups({ groups, addons, withPictures, onChange, groupRef }: Props) {
  const { color } = useUi();
  const [notice, setNotice] = useTemporaryState<{ index: number; text: string }>(NOTICE_MS);

  function handleTap(index: number, option: AddonOption, tap: AddonTap) {
    const { addons: newAddons, refusal } = clickAddon(addons, groups[index], option, tap);
    if (refusal?.reason === 'max_reached') setNotice({ index, text: addonText(refusal) });
    onChange(newAddons, index);
  }

  return (
    <SheetCard title="Addons">
      {validateAddonSelection(groups, addons).groups.map(({ addon_id, name, rule, ok }, index) => {
        const group = groups[index];
        const picture = withPictures && group.addons?.url;
        return (
          <View key={addon_id} ref={groupRef(index)} collapsable={false} style={styles.group}>
            <View style={styles.head}>
              {!!picture && <PhotoWell uri={picture} alt={verbatim(name)} width={44} height={44} />}
              <View style={styles.grow}>
                <Txt v="bodyBold">{verbatim(name)}</Txt>
                <Txt v="small">{addonText(getAddonRuleHint(rule))}</Txt>
              </View>
              {rule.required && <StatusPill tone={ok ? 'success' : 'danger'} label="Required" style={styles.pill} />}
            </View>
            {notice?.index === index && (
              <Txt v="smallBold" color={color.danger} accessibilityRole="alert">
                {notice.text}
              </Txt>
            )}
            {optionsOf(group).map((option) => (
              <Option
                key={option.id}
                option={option}
                type={rule.type}
                count={countOf(addons, group, option)}
                onTap={(tap) => handleTap(index, option, tap)}
              />
            ))}
          </View>
        );
      })}
    </SheetCard>
  );
}

type OptionProps = { option: AddonOption; type: string; count: number; onTap: (tap: AddonTap) => void };

function Option({ option, type, count, onTap }: OptionProps) {
  const { tabular } = useUi();
  const money = useMoney();
  const available = isOptionAvailable(option);
  const row = {
    label: verbatim(`${option.addon_detail_name ?? ''}${available ? '' : ` · ${say('Sold out')}`}`),
    inCard: true,
    checked: count > 0,
    disabled: !available,
    onPress: () => onTap('toggle'),
  };
  const price = Number(option.price) > 0 ? `+${money(option.price)}` : undefined;
  if (type !== 'MULTISELECTQTY') {
    return <OptionRow {...row} role={type === 'SELECT' ? 'radio' : 'checkbox'} price={price} />;
  }
  const stepButtons = (
    <View style={styles.keys}>
      <StepKey icon="minus" label="Remove one" filled={count > 0} onPress={() => onTap('less')} />
      <Txt v="bodyBold" style={[CENTER_TEXT, tabular, styles.count]}>
        {count}
      </Txt>
      <StepKey icon="plus" label="Add one" filled={available} disabled={!available} onPress={() => onTap('more')} />
    </View>
  );
  return <OptionRow {...row} role="checkbox" detail={price} keys={stepButtons} />;
}

type StepKeyProps = { icon: 'minus' | 'plus'; label: string; filled: boolean; disabled?: boolean; onPress: () => void };

function StepKey({ icon, label, filled, disabled, onPress }: StepKeyProps) {
  const { color, radius } = useUi();
  return (
    <Tap
      accessibilityLabel={label}
      hitSlop={6}
      disabled={disabled}
      onPress={onPress}
      style={[styles.key, { borderRadius: radius.chip, backgroundColor: filled ? color.ink : color.track }]}
    >
      <Icon name={icon} size={16} color={filled ? color.onInk : color.muted} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  group: { gap: 6, marginBottom: 4 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10, marginBottom: 2 },
  grow: { flex: 1 },
  pill: { alignSelf: 'center' },
  keys: { flexDirection: 'row', alignItems: 'center', paddingRight: 10 },
  key: { width: 34, height: 34, alignItems: 'center', justifyContent: 'center' },
  count: { minWidth: 30 },
});
