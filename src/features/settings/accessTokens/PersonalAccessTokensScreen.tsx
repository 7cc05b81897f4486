import { useState } from 'react';
import { useT } from '@/core/i18n/translate';
import { copyText } from '@/platform/files/share';
import { BentoRows } from '@/ui/bento/BentoList';
import { BentoTile } from '@/ui/bento/BentoTile';
import { type CrudAction, CrudActionSheet } from '@/ui/crud/CrudActionSheet';
import { CrudModal } from '@/ui/crud/CrudModal';
import { ListLayout } from '@/ui/crud/ListLayout';
import { useLoadMore } from '@/ui/crud/paging';
import { useCrudDelete } from '@/ui/crud/useCrudDelete';
import { useCrudForm } from '@/ui/crud/useCrudForm';
import { useCrudCopy } from '@/ui/hooks/useCrudCopy';
import { SecretOnceSheet } from '@/ui/SecretOnceSheet';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/settings/accessTokens';
import { type PersonalAccessToken, usePersonalAccessTokensQuery, useRevokePersonalAccessTokenMutation } from './api';
import { CreateTokenSheet, newTokenValues } from './CreateTokenSheet';
import { TokenRow } from './TokenRow';
import { findTokens, type TokenFilter, tokenName } from './tokenRules';

const FILTERS: TokenFilter[] = ['all', 'active', 'expired'];

export function PersonalAccessTokensScreen() {
  const t = useT();
  const copy = useCrudCopy();
  const toast = useToast();
  const { data, error, isLoading, isRefetching, refetch } = usePersonalAccessTokensQuery();
  const revokeToken = useRevokePersonalAccessTokenMutation();
  const revoking = useCrudDelete(({ id }: PersonalAccessToken) => revokeToken(id), t('personalAccessTokens.revoked'));
  const form = useCrudForm(newTokenValues());
  const [created, setCreated] = useState<string>();
  const [menuToken, setMenuToken] = useState<PersonalAccessToken>();
  const [filter, setFilter] = useState<TokenFilter>('all');
  const [search, setSearch] = useState('');

  const tokens = data ?? [];
  const foundTokens = findTokens(tokens, filter, search);
  const { visible, button } = useLoadMore(foundTokens, 20, [search, filter]);
  const count = (kind: TokenFilter) => findTokens(tokens, kind).length;

  async function copyPrefix(prefix: string) {
    if ((await copyText(prefix)) === 'failed') toast.error(t('personalAccessTokens.copyFailed'));
  }
  function actionsOf(token: PersonalAccessToken): CrudAction[] {
    const prefix = token.token_prefix;
    const revoke: CrudAction = {
      key: 'revoke',
      icon: 'slash',
      label: t('personalAccessTokens.revoke'),
      danger: true,
      onPress: () => revoking.ask(token),
    };
    if (!prefix) return [revoke];
    return [
      { key: 'copy', icon: 'copy', label: t('personalAccessTokens.copyPrefix'), onPress: () => copyPrefix(prefix) },
      revoke,
    ];
  }

  return (
    <ListLayout
      pull={{ refreshing: isRefetching, onRefresh: refetch }}
      add={{ label: t('personalAccessTokens.add'), onPress: () => form.open(newTokenValues()) }}
      summary={
        <BentoTile
          tone="accent"
          icon="key"
          label={t('personalAccessTokens.activeTokens')}
          value={data ? String(count('active')) : '–'}
          caption={t('personalAccessTokens.subtitle')}
        />
      }
      search={{ value: search, onChangeText: setSearch, placeholder: t('personalAccessTokens.search') }}
      belowSearch={
        <ChipTabs
          scroll
          options={FILTERS.map((kind) => ({
            key: kind,
            label: t(`personalAccessTokens.${kind}`),
            count: data && count(kind),
            tone: kind === 'expired' ? 'warning' : undefined,
          }))}
          value={filter}
          onChange={setFilter}
        />
      }
      state={{
        isLoading,
        error,
        errorTitle: t('personalAccessTokens.loadFailed'),
        onRetry: refetch,
        isEmpty: foundTokens.length === 0,
        emptyIcon: 'key',
        emptyTitle: t(tokens.length ? 'personalAccessTokens.noMatch' : 'personalAccessTokens.emptyTitle'),
        emptyDescription: t(tokens.length ? 'personalAccessTokens.noMatchHint' : 'personalAccessTokens.emptyHint'),
      }}
      rows={<BentoRows rows={visible} Row={TokenRow} onEdit={setMenuToken} onMenu={setMenuToken} />}
    >
      {button}

      <CreateTokenSheet form={form} onCreated={setCreated} />
      <SecretOnceSheet
        secret={created}
        title={t('personalAccessTokens.newToken')}
        description={t('personalAccessTokens.copyNow')}
        copyLabel={t('personalAccessTokens.copyToken')}
        copyFailedMessage={t('personalAccessTokens.copyFailed')}
        onClose={() => setCreated(undefined)}
      />
      <CrudActionSheet
        open={!!menuToken}
        title={menuToken && tokenName(menuToken)}
        actions={menuToken ? actionsOf(menuToken) : []}
        onClose={() => setMenuToken(undefined)}
      />
      <CrudModal
        {...revoking.confirm}
        isSaving={revoking.confirm.isDeleting}
        title={t('personalAccessTokens.revokeTitle')}
        description={revoking.row && `“${tokenName(revoking.row)}” · ${t('personalAccessTokens.revokeBody')}`}
        confirmLabel={t('personalAccessTokens.revoke')}
        danger
        cancelLabel={copy('keep')}
      />
    </ListLayout>
  );
}
