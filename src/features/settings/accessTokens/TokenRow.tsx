import { useLocale } from '@/core/i18n/localeStore';
import { useT } from '@/core/i18n/translate';
import { Txt } from '@/kit/Txt';
import { BentoIconChip } from '@/ui/bento/BentoControls';
import { StatusChip } from '@/ui/bento/StatusChip';
import { MenuRow, type MenuRowProps } from '@/ui/crud/MenuRow';
import '@/texts/settings/accessTokens';
import type { PersonalAccessToken } from './api';
import { abilitiesText, isExpired, relative, tokenName } from './tokenRules';

export function TokenRow(props: MenuRowProps<PersonalAccessToken>) {
  const t = useT();
  const locale = useLocale();
  const { row } = props;
  const expired = isExpired(row);
  const expiryText = t(expired ? 'personalAccessTokens.ended' : 'personalAccessTokens.ends', {
    when: relative(row.expires_at, locale, t('personalAccessTokens.noExpiry')),
  });
  const lastUse = t('personalAccessTokens.lastUsed', {
    when: relative(row.last_used_at, locale, t('personalAccessTokens.never')),
  });
  return (
    <MenuRow
      {...props}
      leading={<BentoIconChip icon="key" tone={expired ? 'warning' : 'soft'} />}
      title={tokenName(row)}
      // The status has its own line, because a phone has no room for it next to the texts.
      lines={[
        `${row.token_prefix ? `${row.token_prefix}… · ` : ''}Scope ${abilitiesText(row)}`,
        <Txt key="times" v="small">{`${expiryText} · ${lastUse}`}</Txt>,
        <StatusChip
          key="state"
          label={t(expired ? 'personalAccessTokens.expired' : 'personalAccessTokens.active')}
          tone={expired ? 'warning' : 'success'}
        />,
      ]}
    />
  );
}
