import { type ComponentType, createContext, type ReactNode, use, useState } from 'react';
import { createStore, useStore } from 'zustand';
import type { QrTarget } from '../links/QrModal';
import type { LinkPayload, MarketingCampaign, MarketingPost, MarketingTemplate, SocialAccount, TrackedLink } from '../records';
import type { PostDraft } from './postLog/postForm';

/** Every sheet of the promotion page, with the data that it is opened with. */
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

/** The state is outside React, so that opening a sheet re-renders only that sheet. */
function createPage() {
  const store = createStore<Openings>(() => ({}));
  return {
    store,
    open: <Sheet extends Name>(name: Sheet, subject: Subjects[Sheet]) =>
      store.setState((all) => ({ [name]: { turn: (all[name]?.turn ?? 0) + 1, open: true, subject } })),
    /** If `turn` is set, this closes the sheet only if the user has not opened it again, for example during a slow write. */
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

/** Returns the stable functions that open and close the sheets of the page. */
export function useMarketingPage() {
  const page = use(PageContext);
  if (!page) throw new Error('useMarketingPage must be used within a MarketingPage');
  return page;
}

/** Use this for a sheet that stays mounted, so that the typed text is kept. */
export function useSheet<Sheet extends Name>(name: Sheet) {
  const { store, close } = useMarketingPage();
  const opening = useStore(store, (all) => all[name]);
  return { opening, modal: { open: !!opening?.open, onClose: () => close(name, opening?.turn) } };
}

export type SheetProps<Sheet extends Name> = { subject: Subjects[Sheet]; modal: { open: boolean; onClose: () => void } };

/** Renders a sheet that starts with new values each time it opens. */
export function Slot<Sheet extends Name>({ name, sheet: Shown }: { name: Sheet; sheet: ComponentType<SheetProps<Sheet>> }) {
  const { opening, modal } = useSheet(name);
  return opening ? <Shown key={opening.turn} subject={opening.subject as Subjects[Sheet]} modal={modal} /> : null;
}
