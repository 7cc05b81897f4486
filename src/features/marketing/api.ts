import { useIsFetching, useQuery, useQueryClient } from '@tanstack/react-query';
import { apiRequest, readBeforeWrite } from '@/core/api/client';
import { dataOf, listOf } from '@/core/api/envelope';
import { useWrite } from '@/core/api/useWrite';
import { unlessAll, withQuery } from '@/core/api/withQuery';
import { rowsOf } from '@/lib/net/reply';
import type {
  AutomationPayload,
  CampaignPayload,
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
/** The pages of the history lie under it, and go stale with it. */
const posts = ['marketing-posts'];
const socialAccounts = ['marketing-social-accounts'];
const automations = ['marketing-automations'];

async function call<Data>(method: 'GET' | 'POST' | 'PUT' | 'DELETE', path: string, failed: string, body?: object) {
  return dataOf<Data | null | undefined>(await apiRequest(`marketing/${path}`, { method, body }), failed);
}

const useList = <Row>(queryKey: string[], path: string, failed: string) =>
  useQuery({ queryKey, queryFn: async () => listOf<Row>(await apiRequest(`marketing/${path}`), failed) });

/** A row as it is now, for a write that has to carry it whole. */
async function rowNow<Row>(path: string, isIt: (row: Row) => boolean, failed: string): Promise<Row> {
  const row = listOf<Row>(await readBeforeWrite(() => apiRequest(`marketing/${path}`)), failed).find(isIt);
  if (!row) throw new Error(failed);
  return row;
}

export const fetchCampaignNow = (id: number) =>
  rowNow<MarketingCampaign>('campaigns', (row) => row.id === id, 'Unable to update marketing campaign');
export const fetchLinkNow = (id: number) =>
  rowNow<TrackedLink>('links', (row) => row.id === id, 'Unable to update marketing link');
export const fetchPostNow = (id: number) =>
  rowNow<MarketingPost>('posts', (row) => row.id === id, 'Unable to update marketing post log');
export const fetchAutomationNow = (key: string) =>
  rowNow<MarketingAutomation>('automations', (row) => row.key === key, 'Unable to update automation');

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
export const useMarketingSocialAccountsQuery = () =>
  useList<SocialAccount>(socialAccounts, 'social-accounts', 'Unable to load social accounts');
export const useMarketingAutomationsQuery = () =>
  useList<MarketingAutomation>(automations, 'automations', 'Unable to load automations');

const SHOWN_REFRESHING = [overview, campaigns, links, posts, templates];

export const useIsPromotionRefetching = (): boolean =>
  useIsFetching({
    predicate: ({ queryKey, state }) =>
      state.status !== 'pending' && queryKey.length === 1 && SHOWN_REFRESHING.some(([key]) => key === queryKey[0]),
  }) > 0;

/** Reads all that the promotion page shows again, at once. */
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

export const useCreateMarketingCampaignMutation = () =>
  useWrite(
    (payload: CampaignPayload) => call<MarketingCampaign>('POST', 'campaigns', 'Unable to create marketing campaign', payload),
    [overview, campaigns],
  );

export const useUpdateMarketingCampaignMutation = () =>
  useWrite(
    ({ campaignId, payload }: { campaignId: number; payload: CampaignPayload }) =>
      call<MarketingCampaign>('PUT', `campaigns/${campaignId}`, 'Unable to update marketing campaign', payload),
    [overview, campaigns],
  );

export const useDeleteMarketingCampaignMutation = () =>
  useWrite(
    (id: number) => call('DELETE', `campaigns/${id}`, 'Unable to delete marketing campaign'),
    [overview, campaigns, links, posts],
  );

/** This and `createPost` refresh nothing: for whoever makes several in a row. */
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

export const useUpdateMarketingLinkMutation = () =>
  useWrite(
    ({ linkId, payload }: { linkId: number; payload: LinkPayload }) =>
      call<TrackedLink>('PUT', `links/${linkId}`, 'Unable to update marketing link', payload),
    [links, campaigns],
  );

export const useDeleteMarketingLinkMutation = () =>
  useWrite((id: number) => call('DELETE', `links/${id}`, 'Unable to delete marketing link'), [overview, links, campaigns]);

export const useCreateMarketingTemplateMutation = () =>
  useWrite(
    (payload: Omit<MarketingTemplate, 'id'>) =>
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

export const useUpdateMarketingPostLogMutation = () =>
  useWrite(
    ({ postId, payload }: { postId: number; payload: PostPayload }) =>
      call<MarketingPost>('PUT', `posts/${postId}`, 'Unable to update marketing post log', payload),
    [posts],
  );

export const usePublishMarketingPostMutation = () =>
  useWrite(
    ({ postId, payload }: { postId: number; payload: PublishRequest }) =>
      call<MarketingPost>('POST', `posts/${postId}/publish`, 'Unable to queue post for publishing', payload),
    [posts],
  );

export const useSaveMarketingSocialAccountMutation = () =>
  useWrite(
    ({ platform, payload }: { platform: string; payload: SocialAccountPayload }) =>
      call<SocialAccount>('PUT', `social-accounts/${platform}`, 'Unable to save social account', payload),
    [socialAccounts],
  );

export const useDeleteMarketingSocialAccountMutation = () =>
  useWrite(
    (platform: string) => call('DELETE', `social-accounts/${platform}`, 'Unable to disconnect social account'),
    [socialAccounts],
  );

export const useUpdateMarketingAutomationMutation = () =>
  useWrite(
    ({ key, payload }: { key: string; payload: AutomationPayload }) =>
      call<MarketingAutomation>('PUT', `automations/${key}`, 'Unable to update automation', payload),
    [automations],
  );

const generateCopy = (request: MarketingCopyRequest) =>
  call<MarketingCopy>('POST', 'generate-copy', 'Unable to generate marketing copy', request);

/** Stores nothing, so nothing goes stale, and a lost reply is a plain failure. */
export const useGenerateMarketingCopyMutation = () => generateCopy;
