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

const overviewKey = ['marketing-overview'];
const campaignsKey = ['marketing-campaigns'];
const linksKey = ['marketing-links'];
const templatesKey = ['marketing-templates'];
/** The query keys of the pages of the post history begin with this key, so a write invalidates these pages too. */
const postsKey = ['marketing-posts'];
const socialAccountsKey = ['marketing-social-accounts'];
const automationsKey = ['marketing-automations'];

async function marketingRequest<Data>(method: 'GET' | 'POST' | 'PUT' | 'DELETE', path: string, errorText: string, body?: object) {
  return dataOf<Data | null | undefined>(await apiRequest(`marketing/${path}`, { method, body }), errorText);
}

const fetchRows = async <Row>(path: string, errorText: string) => listOf<Row>(await apiRequest(`marketing/${path}`), errorText);
const useList = <Row>(queryKey: string[], path: string, errorText: string) =>
  useQuery({ queryKey, queryFn: () => fetchRows<Row>(path, errorText) });

const fetchSocialAccounts = () => fetchRows<SocialAccount>('social-accounts', 'Unable to load social accounts');
const fetchAutomations = () => fetchRows<MarketingAutomation>('automations', 'Unable to load automations');

/** The back end cannot return a single row, so find it in the list. */
const readRow = async <Row extends { id: number }>(path: string, id: number, errorText: string) =>
  throwIfDeleted((await fetchRows<Row>(path, errorText)).find((row) => row.id === id));

export const useMarketingOverviewQuery = () =>
  useQuery({
    queryKey: overviewKey,
    queryFn: async () =>
      (await marketingRequest<MarketingOverview>('GET', 'overview', 'Unable to load marketing overview')) || {},
  });

export const useMarketingCampaignsQuery = () =>
  useList<MarketingCampaign>(campaignsKey, 'campaigns', 'Unable to load marketing campaigns');
export const useMarketingLinksQuery = () => useList<TrackedLink>(linksKey, 'links', 'Unable to load marketing links');
export const useMarketingTemplatesQuery = () =>
  useList<MarketingTemplate>(templatesKey, 'templates', 'Unable to load marketing templates');
export const useMarketingPostsQuery = () => useList<MarketingPost>(postsKey, 'posts', 'Unable to load marketing post history');
export const useMarketingSocialAccountsQuery = () => useQuery({ queryKey: socialAccountsKey, queryFn: fetchSocialAccounts });
export const useMarketingAutomationsQuery = () => useQuery({ queryKey: automationsKey, queryFn: fetchAutomations });

const REFRESH_KEYS = [overviewKey, campaignsKey, linksKey, postsKey, templatesKey];

export const useIsPromotionRefetching = (): boolean =>
  useIsFetching({
    predicate: ({ queryKey, state }) =>
      state.status !== 'pending' && queryKey.length === 1 && REFRESH_KEYS.some(([key]) => key === queryKey[0]),
  }) > 0;

export function useRefreshPromotion() {
  const cache = useQueryClient();
  return () => Promise.all([...REFRESH_KEYS, socialAccountsKey].map((queryKey) => cache.invalidateQueries({ queryKey })));
}

export async function fetchMarketingPostsPage(params: PostsPageParams): Promise<MarketingPostsPage> {
  const { page, pageSize, sort, range, channel, status } = params;
  const filters = { range: unlessAll(range), channel: unlessAll(channel), status: unlessAll(status) };
  const path = withQuery('posts', { paginated: 1, page, page_size: pageSize, sort, ...filters });
  const data = await marketingRequest<Partial<MarketingPostsPage>>('GET', path, 'Unable to load marketing post history page');
  return {
    items: rowsOf(data?.items),
    meta: { page: 1, page_size: pageSize, range: range || 'all', total: 0, total_pages: 1, sort, ...data?.meta },
  };
}

export const useMarketingPostsPageQuery = (params: PostsPageParams) =>
  useQuery({ queryKey: [...postsKey, 'page', params], queryFn: () => fetchMarketingPostsPage(params) });

export const campaignRecord = storedRecord({
  values: campaignValues,
  payload: buildCampaignPayload,
  fieldGroups: [['targetType', 'targetId']],
  read: (id) => readRow<MarketingCampaign>('campaigns', id, 'Unable to load marketing campaigns'),
  create: (payload) => marketingRequest('POST', 'campaigns', 'Unable to create marketing campaign', payload),
  update: ({ id, payload }) => marketingRequest('PUT', `campaigns/${id}`, 'Unable to update marketing campaign', payload),
  stale: [overviewKey, campaignsKey],
});

/** Use this to change a campaign without its form. `campaignRecord` would save the defaults of the form for missing fields. */
export const campaignStepRecord = storedRecord({
  ...campaignRecord,
  values: (campaign?: MarketingCampaign) => storedPayload(campaign ?? {}),
  payload: (stored) => stored,
  fieldGroups: [],
});

export const useDeleteMarketingCampaignMutation = () =>
  useWrite(
    (id: number) => marketingRequest('DELETE', `campaigns/${id}`, 'Unable to delete marketing campaign'),
    [overviewKey, campaignsKey, linksKey, postsKey],
  );

/** `createLink` and `createPost` do not re-read anything, because `createTest` calls them several times in a row. */
export const createLink = (campaignId: number, payload: LinkPayload, errorText: string) =>
  marketingRequest<TrackedLink>('POST', `campaigns/${campaignId}/links`, errorText, payload);

export const createPost = (payload: Partial<PostPayload>, errorText: string) =>
  marketingRequest<MarketingPost>('POST', 'posts', errorText, payload);

export const useCreateMarketingLinkMutation = () =>
  useWrite(
    ({ campaignId, payload }: { campaignId: number; payload: LinkPayload }) =>
      createLink(campaignId, payload, 'Unable to create marketing link'),
    [overviewKey, campaignsKey, linksKey],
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
  update: ({ id, payload }) => marketingRequest('PUT', `links/${id}`, 'Unable to update marketing link', payload),
  stale: [linksKey, campaignsKey],
});

export const useDeleteMarketingLinkMutation = () =>
  useWrite(
    (id: number) => marketingRequest('DELETE', `links/${id}`, 'Unable to delete marketing link'),
    [overviewKey, linksKey, campaignsKey],
  );

export const useCreateMarketingTemplateMutation = () =>
  useWrite(
    (payload: Partial<MarketingTemplate>) =>
      marketingRequest<MarketingTemplate>('POST', 'templates', 'Unable to create marketing template', payload),
    [templatesKey],
  );

export const useCreateMarketingTemplateFromCampaignMutation = () =>
  useWrite(
    ({ campaignId, name }: { campaignId: number; name?: string }) =>
      marketingRequest<MarketingTemplate>(
        'POST',
        `campaigns/${campaignId}/template`,
        'Unable to save campaign as template',
        name ? { name } : {},
      ),
    [templatesKey],
  );

export const useUseMarketingTemplateMutation = () =>
  useWrite(
    ({ templateId, name }: { templateId: number; name?: string }) =>
      marketingRequest<MarketingCampaign>(
        'POST',
        `templates/${templateId}/use`,
        'Unable to create campaign from template',
        name ? { name } : {},
      ),
    [overviewKey, campaignsKey, templatesKey],
  );

export const useDeleteMarketingTemplateMutation = () =>
  useWrite((id: number) => marketingRequest('DELETE', `templates/${id}`, 'Unable to delete marketing template'), [templatesKey]);

export const useCreateMarketingPostLogMutation = () =>
  useWrite((payload: PostPayload) => createPost(payload, 'Unable to save marketing post log'), [postsKey]);

export const postRecord = storedRecord({
  values: (post?: MarketingPost) => postPayload(post ?? {}),
  payload: (post): PostPayload => post,
  read: (id) => readRow<MarketingPost>('posts', id, 'Unable to load marketing post history'),
  update: ({ id, payload }) => marketingRequest('PUT', `posts/${id}`, 'Unable to update marketing post log', payload),
  stale: [postsKey],
});

export const usePublishMarketingPostMutation = () =>
  useWrite(
    ({ postId, payload }: { postId: number; payload: PublishRequest }) =>
      marketingRequest<MarketingPost>('POST', `posts/${postId}/publish`, 'Unable to queue post for publishing', payload),
    [postsKey],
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
    fieldGroups: [['mode', 'identifier', 'pageId', 'accessToken', 'refreshToken', 'scopes']],
    read: async () => (await fetchSocialAccounts()).find((account) => account.platform === platform) ?? { platform },
    update: ({ payload }) => marketingRequest('PUT', `social-accounts/${platform}`, 'Unable to save social account', payload),
    stale: [socialAccountsKey],
  });

export const useDeleteMarketingSocialAccountMutation = () =>
  useWrite(
    (platform: string) => marketingRequest('DELETE', `social-accounts/${platform}`, 'Unable to disconnect social account'),
    [socialAccountsKey],
  );

const updateAutomation = ({ key, payload }: { key: string; payload: AutomationPayload }) =>
  marketingRequest('PUT', `automations/${key}`, 'Unable to update automation', payload);
export const useUpdateMarketingAutomationMutation = () =>
  useWriteWithErrorText(updateAutomation, [automationsKey], r18ErrorMessage);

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
    stale: [automationsKey],
    errorText: r18ErrorMessage,
  });

const generateCopy = (request: MarketingCopyRequest) =>
  marketingRequest<MarketingCopy>('POST', 'generate-copy', 'Unable to generate marketing copy', request);

/** Does not need `useWrite`, because the request saves nothing. */
export const useGenerateMarketingCopyMutation = () => generateCopy;
