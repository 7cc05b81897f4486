/** The data that the marketing pages read and send. Numbers may be texts such as "15000.00", so read them with `num`. */

type Figure = number | string | null;
type EventCounts = Record<string, Figure>;

/** `channels_json` is another name for `channels`. */
type WithChannels = { channels?: string[] | null; channels_json?: string[] | null };

export type MarketingCampaign = WithChannels & {
  id: number;
  name?: string | null;
  objective?: string | null;
  target_type?: string | null;
  target_id?: number | null;
  status?: string | null;
  cta_type?: string | null;
  start_date?: string | null;
  end_date?: string | null;
  notes?: string | null;
  budget?: { daily_amount?: Figure; total_amount?: Figure; spent_amount?: Figure; currency?: string | null } | null;
  metrics?: { total_links?: Figure; total_clicks?: Figure; events?: EventCounts | null } | null;
};

/** Each write sends all of these fields. */
export type CampaignPayload = {
  name: string;
  objective: string;
  target_type: string | null;
  target_id: number | null;
  status: string;
  cta_type: string | null;
  start_date: string | null;
  end_date: string | null;
  notes: string | null;
  channels: string[];
  budget_daily_amount: number | null;
  total_budget_amount: number | null;
  spent_amount: number | null;
  budget_currency: string;
};

export type MarketingTemplate = WithChannels & {
  id: number;
  name?: string | null;
  objective?: string | null;
  target_type?: string | null;
  notes?: string | null;
  usage_count?: Figure;
};

export type TrackedLink = {
  id: number;
  campaign_id?: number | null;
  slug?: string | null;
  short_url?: string | null;
  target_url?: string | null;
  channel?: string | null;
  source?: string | null;
  medium?: string | null;
  clicks_count?: Figure;
};

/** `target_url` has no tracking tags, because the back end adds them when it redirects. */
export type LinkPayload = { target_url: string; channel: string; source: string; medium: string };

export type PostPayload = {
  campaign_id: number | null;
  template_id: number | null;
  marketing_link_id: number | null;
  channel: string;
  status: string;
  headline: string | null;
  caption: string | null;
  cta: string | null;
  hashtags: string[];
  scheduled_at: string | null;
  published_at: string | null;
};

export type MarketingPost = { [Field in keyof PostPayload]?: PostPayload[Field] | null } & {
  id: number;
  hashtags_text?: string | null;
  campaign_name?: string | null;
  link_short_url?: string | null;
  link_target_url?: string | null;
  attribution?: { clicks_count?: Figure; events?: EventCounts | null } | null;
  distribution?: { publish_status?: string | null; destination_label?: string | null; note?: string | null } | null;
  assets?: { media_url?: string | null; thumbnail_url?: string | null; cover_url?: string | null } | null;
};

export type PublishRequest = {
  platform: string;
  assets: { media_url: string | null; thumbnail_url: string | null };
  note: string | null;
};

export type PostsPageParams = { page: number; pageSize: number; sort: string; range?: string; channel?: string; status?: string };

export type MarketingPostsPage = {
  items: MarketingPost[];
  meta: { page: number; page_size: number; total: number; total_pages: number; range: string; sort: string };
};

export type SocialAccount = {
  platform: string;
  account_label?: string | null;
  account_identifier?: string | null;
  page_id?: string | null;
  publish_mode?: string | null;
  scopes?: string[] | null;
  access_token_present?: boolean;
  help_text?: string | null;
};

/** If one of the tokens is missing, the back end keeps the stored token. */
export type SocialAccountPayload = {
  account_label: string | null;
  account_identifier: string | null;
  page_id: string | null;
  publish_mode: string;
  access_token?: string;
  refresh_token?: string;
  scopes: string;
};

export type AutomationConfig = Record<string, number | number[]>;

export type MarketingAutomation = {
  key: string;
  label?: string | null;
  description?: string | null;
  enabled: boolean;
  template?: string | null;
  vars?: string[] | null;
  config?: AutomationConfig | null;
  stats?: { sent?: Figure; failed?: Figure; last_error?: string | null } | null;
  module?: string | null;
};

export type AutomationPayload = { enabled: boolean } | { enabled: boolean; template: string; config: AutomationConfig };

export type MarketingOverview = {
  kpis?: { active_campaigns?: Figure; total_clicks?: Figure } | null;
  channels?: { channel?: string | null; total_links?: Figure; total_clicks?: Figure }[] | null;
  events?: Record<string, { total?: Figure; revenue_amount?: Figure } | null> | null;
};

export type MarketingCopyRequest = {
  channel: string;
  tone: string;
  language: string;
  product_name: string;
  promo_label: string;
  description: string;
  shop_name: string;
  target_url: string;
  price: number | null;
};

export type MarketingCopy = {
  headline?: string | null;
  caption?: string | null;
  cta?: string | null;
  hashtags?: string[] | null;
  channel_hint?: string | null;
};

/** The generated text that a marketing tool puts into the form for the post log. */
export type CopyEntry = { channel: string; caption: string; cta: string; hashtags: string[] };

export const campaignName = ({ id, name }: Pick<MarketingCampaign, 'id' | 'name'>): string => name || `Campaign #${id}`;
