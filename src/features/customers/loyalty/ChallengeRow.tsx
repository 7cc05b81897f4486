import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import type { CouponOption } from '@/core/lookups/couponOptions';
import { Txt } from '@/kit/Txt';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import { RowSwitch } from '@/ui/tiles/ThemedSwitch';
import '@/texts/customers/loyalty';
import type { Challenge } from './challengesApi';
import { challengeName, isActive, rewardLine } from './rules';

type Props = MenuRowProps<Challenge> & { coupons: CouponOption[]; busy: boolean; onToggle: (challenge: Challenge) => void };

export function ChallengeRow({ coupons, busy, onToggle, ...props }: Props) {
  const t = useT();
  const locale = useLocale();
  const { row } = props;
  const name = challengeName(row, locale);
  const active = isActive(row.reward);
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="award" tone={active ? 'success' : 'soft'} />}
      title={name}
      lines={[
        <Txt key="task" v="small" numberOfLines={3}>
          {row.description || t('challenges.noDescription')}
        </Txt>,
        <Txt key="reward" v="smallBold">
          {rewardLine(row, coupons, locale)}
        </Txt>,
      ]}
      badge={
        <RowSwitch
          label={`${t(active ? 'rewards.deactivate' : 'rewards.activate')} ${name}`}
          value={active}
          disabled={busy}
          onValueChange={() => onToggle(row)}
        />
      }
    />
  );
}
