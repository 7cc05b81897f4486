import { useIsFetching, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { r18ErrorMessage } from '@/core/api/errorTexts';
import { useWriteWithErrorText } from '@/core/api/errorTranslator';
import { throwIfDeleted } from '@/core/api/fetchRowNow';
import { storedRecord } from '@/core/api/storedRecord';
import { useWrite } from '@/core/api/useWrite';
import { unlessAll, withQuery } from '@/core/api/withQuery';
import { isOn } from '@/lib/net/flags';
import { rowsOf } from '@/lib/net/responseBody';
import { postPayload } from './posts';
import { buildCampaignPayload, campaignValues, storedPayload } from './promotion/campaigns/campaignRules';
import type {
  AutomationPayload,
  LinkPayload,
  MarketingAutomation,
  MarketingCampaign,
  MarketingCopy,
  MarketingCopyRequest,
  MarketingOverview,
  MarketingPost,
  MarketingPostsPage,
  MarketingTemplate,
  PostPayload,
  PostsPageParams,
  PublishRequest,
  SocialAccount,
  SocialAccountPayload,
  TrackedLink,
} from './records';

const overview = ['marketing-overview'];
const campaigns = ['marketing-campaigns'];
const links = ['marketing-links'];
const templates = ['marketing-templates'];
/** The query keys of the pages of the post history begin with this key, so a write invalidates these pages too. */
const posts = ['marketing-posts'];
const socialAccounts = ['marketing-social-accounts'];
const automations = ['marketing-automations'];

async function call<Data>(method: 'GET' | 'POST' | 'PUT' | 'DELETE', path: string, failed: string, body?: object) {
  return dataOf<Data | null | undefined>(await apiRequest(`marketing/${path}`, { method, body }), failed);
}

const fetchRows = async <Row>(path: string, failed: string) => listOf<Row>(await apiRequest(`marketing/${path}`), failed);
const useList = <Row>(queryKey: string[], path: string, failed: string) =>
  useQuery({ queryKey, queryFn: () => fetchRows<Row>(path, failed) });

const fetchSocialAccounts = () => fetchRows<SocialAccount>('social-accounts', 'Unable to load social accounts');
const fetchAutomations = () => fetchRows<MarketingAutomation>('automations', 'Unable to load automations');

/** The back end cannot return a single row, so find it in the list. */
const readRow = async <Row extends { id: number }>(path: string, id: number, failed: string) =>
  throwIfDeleted((await fetchRows<Row>(path, failed)).find((row) => row.id === id));

export const useMarketingOverviewQuery = () =>
  useQuery({
    queryKey: overview,
    queryFn: async () => (await call<MarketingOverview>('GET', 'overview', 'Unable to load marketing overview')) || {},
  });

export const useMarketingCampaignsQuery = () =>
  useList<MarketingCampaign>(campaigns, 'campaigns', 'Unable to load marketing campaigns');
export const useMarketingLinksQuery = () => useList<TrackedLink>(links, 'links', 'Unable to load marketing links');
export const useMarketingTemplatesQuery = () =>
  useList<MarketingTemplate>(templates, 'templates', 'Unable to load marketing templates');
export const useMarketingPostsQuery = () => useList<MarketingPost>(posts, 'posts', 'Unable to load marketing post history');
export const useMarketingSocialAccountsQuery = () => useQuery({ queryKey: socialAccounts, queryFn: fetchSocialAccounts });
export const useMarketingAutomationsQuery = () => useQuery({ queryKey: automations, queryFn: fetchAutomations });

const SHOWN_REFRESHING = [overview, campaigns, links, posts, templates];

export const useIsPromotionRefetching = (): boolean =>
  useIsFetching({
    predicate: ({ queryKey, state }) =>
      state.status !== 'pending' && queryKey.length === 1 && SHOWN_REFRESHING.some(([key]) => key === queryKey[0]),
  }) > 0;

export function useRefreshPromotion() {
  const cache = useQueryClient();
  return () => Promise.all([...SHOWN_REFRESHING, socialAccounts].map((queryKey) => cache.invalidateQueries({ queryKey })));
}

export async function fetchMarketingPostsPage(params: PostsPageParams): Promise<MarketingPostsPage> {
  const { page, pageSize, sort, range, channel, status } = params;
  const filters = { range: unlessAll(range), channel: unlessAll(channel), status: unlessAll(status) };
  const path = withQuery('posts', { paginated: 1, page, page_size: pageSize, sort, ...filters });
  const data = await call<Partial<MarketingPostsPage>>('GET', path, 'Unable to load marketing post history page');
  return {
    items: rowsOf(data?.items),
    meta: { page: 1, page_size: pageSize, range: range || 'all', total: 0, total_pages: 1, sort, ...data?.meta },
  };
}

export const useMarketingPostsPageQuery = (params: PostsPageParams) =>
  useQuery({ queryKey: [...posts, 'page', params], queryFn: () => fetchMarketingPostsPage(params) });

export const campaignRecord = storedRecord({
  values: campaignValues,
  payload: buildCampaignPayload,
  together: [['targetType', 'targetId']],
  read: (id) => readRow<MarketingCampaign>('campaigns', id, 'Unable to load marketing campaigns'),
  create: (payload) => call('POST', 'campaigns', 'Unable to create marketing campaign', payload),
  update: ({ id, payload }) => call('PUT', `campaigns/${id}`, 'Unable to update marketing campaign', payload),
  stale: [overview, campaigns],
});

/** Use this to change a campaign without its form. `campaignRecord` would save the defaults of the form for missing fields. */
export const campaignStepRecord = storedRecord({
  ...campaignRecord,
  values: (campaign?: MarketingCampaign) => storedPayload(campaign ?? {}),
  payload: (stored) => stored,
  together: [],
});

export const useDeleteMarketingCampaignMutation = () =>
  useWrite(
    (id: number) => call('DELETE', `campaigns/${id}`, 'Unable to delete marketing campaign'),
    [overview, campaigns, links, posts],
  );

/** `createLink` and `createPost` do not re-read anything, because `createTest` calls them several times in a row. */
export const createLink = (campaignId: number, payload: LinkPayload, failed: string) =>
  call<TrackedLink>('POST', `campaigns/${campaignId}/links`, failed, payload);

export const createPost = (payload: Partial<PostPayload>, failed: string) =>
  call<MarketingPost>('POST', 'posts', failed, payload);

export const useCreateMarketingLinkMutation = () =>
  useWrite(
    ({ campaignId, payload }: { campaignId: number; payload: LinkPayload }) =>
      createLink(campaignId, payload, 'Unable to create marketing link'),
    [overview, campaigns, links],
  );

export const linkRecord = storedRecord({
  values: (link?: TrackedLink) => ({
    id: link?.id,
    target_url: link?.target_url ?? '',
    channel: link?.channel || 'instagram',
    source: link?.source ?? '',
    medium: link?.medium ?? '',
  }),
  payload: ({ id, target_url, ...tags }): LinkPayload => ({ target_url: target_url.trim(), ...tags }),
  read: (id) => readRow<TrackedLink>('links', id, 'Unable to load marketing links'),
  update: ({ id, payload }) => call('PUT', `links/${id}`, 'Unable to update marketing link', payload),
  stale: [links, campaigns],
});

export const useDeleteMarketingLinkMutation = () =>
  useWrite((id: number) => call('DELETE', `links/${id}`, 'Unable to delete marketing link'), [overview, links, campaigns]);

export const useCreateMarketingTemplateMutation = () =>
  useWrite(
    (payload: Partial<MarketingTemplate>) =>
      call<MarketingTemplate>('POST', 'templates', 'Unable to create marketing template', payload),
    [templates],
  );

export const useCreateMarketingTemplateFromCampaignMutation = () =>
  useWrite(
    ({ campaignId, name }: { campaignId: number; name?: string }) =>
      call<MarketingTemplate>(
        'POST',
        `campaigns/${campaignId}/template`,
        'Unable to save campaign as template',
        name ? { name } : {},
      ),
    [templates],
  );

export const useUseMarketingTemplateMutation = () =>
  useWrite(
    ({ templateId, name }: { templateId: number; name?: string }) =>
      call<MarketingCampaign>(
        'POST',
        `templates/${templateId}/use`,
        'Unable to create campaign from template',
        name ? { name } : {},
      ),
    [overview, campaigns, templates],
  );

export const useDeleteMarketingTemplateMutation = () =>
  useWrite((id: number) => call('DELETE', `templates/${id}`, 'Unable to delete marketing template'), [templates]);

export const useCreateMarketingPostLogMutation = () =>
  useWrite((payload: PostPayload) => createPost(payload, 'Unable to save marketing post log'), [posts]);

export const postRecord = storedRecord({
  values: (post?: MarketingPost) => postPayload(post ?? {}),
  payload: (post): PostPayload => post,
  read: (id) => readRow<MarketingPost>('posts', id, 'Unable to load marketing post history'),
  update: ({ id, payload }) => call('PUT', `posts/${id}`, 'Unable to update marketing post log', payload),
  stale: [posts],
});

export const usePublishMarketingPostMutation = () =>
  useWrite(
    ({ postId, payload }: { postId: number; payload: PublishRequest }) =>
      call<MarketingPost>('POST', `posts/${postId}/publish`, 'Unable to queue post for publishing', payload),
    [posts],
  );

export const socialAccountRecord = (platform: string) =>
  storedRecord({
    values: (account?: SocialAccount) => ({
      mode: account?.publish_mode || 'manual',
      label: account?.account_label ?? '',
      identifier: account?.account_identifier ?? '',
      pageId: account?.page_id ?? '',
      accessToken: '',
      refreshToken: '',
      scopes: [account?.scopes ?? []].flat().join(', '),
    }),
    payload: (account): SocialAccountPayload => ({
      account_label: account.label.trim() || null,
      account_identifier: account.identifier.trim() || null,
      page_id: account.pageId.trim() || null,
      publish_mode: account.mode,
      access_token: account.accessToken.trim() || undefined,
      refresh_token: account.refreshToken.trim() || undefined,
      scopes: account.scopes,
    }),
    // Merge these fields as one value, because a token is only valid for the account that it was typed for.
    together: [['mode', 'identifier', 'pageId', 'accessToken', 'refreshToken', 'scopes']],
    read: async () => (await fetchSocialAccounts()).find((account) => account.platform === platform) ?? { platform },
    update: ({ payload }) => call('PUT', `social-accounts/${platform}`, 'Unable to save social account', payload),
    stale: [socialAccounts],
  });

export const useDeleteMarketingSocialAccountMutation = () =>
  useWrite(
    (platform: string) => call('DELETE', `social-accounts/${platform}`, 'Unable to disconnect social account'),
    [socialAccounts],
  );

const updateAutomation = ({ key, payload }: { key: string; payload: AutomationPayload }) =>
  call('PUT', `automations/${key}`, 'Unable to update automation', payload);
export const useUpdateMarketingAutomationMutation = () => useWriteWithErrorText(updateAutomation, [automations], r18ErrorMessage);

export const automationRecord = (key: string) =>
  storedRecord({
    values: (automation?: MarketingAutomation) => ({
      enabled: isOn(automation?.enabled),
      template: automation?.template ?? '',
      config: automation?.config ?? {},
    }),
    payload: (automation) => automation,
    read: async () => throwIfDeleted((await fetchAutomations()).find((automation) => automation.key === key)),
    update: ({ payload }) => updateAutomation({ key, payload }),
    stale: [automations],
    words: r18ErrorMessage,
  });

const generateCopy = (request: MarketingCopyRequest) =>
  call<MarketingCopy>('POST', 'generate-copy', 'Unable to generate marketing copy', request);

/** Does not need `useWrite`, because the request saves nothing. */
export const useGenerateMarketingCopyMutation = () => generateCopy;
