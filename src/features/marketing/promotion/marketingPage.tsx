import { type ComponentType, createContext, type ReactNode, use, useState } from 'react';
import { createStore, useStore } from 'zustand';
import type { QrTarget } from '../links/QrModal';
import type { LinkPayload, MarketingCampaign, MarketingPost, MarketingTemplate, SocialAccount, TrackedLink } from '../records';
import type { PostDraft } from './postLog/postForm';

/** Every sheet of the promotion page, and what it is opened on. */
type Subjects = {
  campaignForm: { campaign?: MarketingCampaign; duplicate?: boolean };
  campaignDetail: MarketingCampaign;
  deleteCampaign: MarketingCampaign;
  deleteTemplate: MarketingTemplate;
  createLink: { campaign: MarketingCampaign; values?: Partial<LinkPayload> };
  editLink: TrackedLink;
  deleteLink: TrackedLink;
  qr: QrTarget;
  copy: MarketingCampaign;
  postLog: PostDraft;
  postDetail: MarketingPost;
  queue: MarketingPost;
  connect: { platform: string; account?: SocialAccount };
  disconnect: string;
  promoter: { tab: 'coupon' | 'flash'; offerId: string } | null;
  studio: null;
  whatsApp: null;
  abTest: null;
};

type Name = keyof Subjects;
type Openings = { [Sheet in Name]?: { turn: number; open: boolean; subject: Subjects[Sheet] } };

/** The state lies outside React, so that opening a sheet, or typing in it, draws nothing but that sheet. */
function createPage() {
  const store = createStore<Openings>(() => ({}));
  return {
    store,
    open: <Sheet extends Name>(name: Sheet, subject: Subjects[Sheet]) =>
      store.setState((all) => ({ [name]: { turn: (all[name]?.turn ?? 0) + 1, open: true, subject } })),
    /** With a turn, only that opening: a write that ends late leaves the next one be. */
    close: (name: Name, turn?: number) =>
      store.setState(({ [name]: last }) =>
        last && (turn ?? last.turn) === last.turn ? { [name]: { ...last, open: false } } : {},
      ),
  };
}

const PageContext = createContext<ReturnType<typeof createPage> | null>(null);

export function MarketingPage({ children }: { children: ReactNode }) {
  const [page] = useState(createPage);
  return <PageContext value={page}>{children}</PageContext>;
}

/** Opens and closes the page's sheets. Never changes. */
export function useMarketingPage() {
  const page = use(PageContext);
  if (!page) throw new Error('useMarketingPage must be used within a MarketingPage');
  return page;
}

/** For a sheet that stays mounted, and keeps what was typed. */
export function useSheet<Sheet extends Name>(name: Sheet) {
  const { store, close } = useMarketingPage();
  const opening = useStore(store, (all) => all[name]);
  return { opening, modal: { open: !!opening?.open, onClose: () => close(name, opening?.turn) } };
}

export type SheetProps<Sheet extends Name> = { subject: Subjects[Sheet]; modal: { open: boolean; onClose: () => void } };

/** The place of a sheet that starts afresh at each opening. */
export function Slot<Sheet extends Name>({ name, sheet: Shown }: { name: Sheet; sheet: ComponentType<SheetProps<Sheet>> }) {
  const { opening, modal } = useSheet(name);
  return opening ? <Shown key={opening.turn} subject={opening.subject as Subjects[Sheet]} modal={modal} /> : null;
}
