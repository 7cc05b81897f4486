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

type SheetName = keyof Subjects;
type Openings = { [Sheet in SheetName]?: { openingNumber: number; open: boolean; subject: Subjects[Sheet] } };

/** The state is outside React, so that opening a sheet re-renders only that sheet. */
function createPage() {
  const store = createStore<Openings>(() => ({}));
  return {
    store,
    openSheet: <Sheet extends SheetName>(name: Sheet, subject: Subjects[Sheet]) =>
      store.setState((openings) => ({
        [name]: { openingNumber: (openings[name]?.openingNumber ?? 0) + 1, open: true, subject },
      })),
    /** If `openingNumber` is set, this closes the sheet only if the user has not reopened it, for example during a slow write. */
    closeSheet: (name: SheetName, openingNumber?: number) =>
      store.setState(({ [name]: opening }) =>
        opening && (openingNumber ?? opening.openingNumber) === opening.openingNumber
          ? { [name]: { ...opening, open: false } }
          : {},
      ),
  };
}

const PageContext = createContext<ReturnType<typeof createPage> | null>(null);

export function MarketingPage({ children }: { children: ReactNode }) {
  const [page] = useState(createPage);
  return <PageContext value={page}>{children}</PageContext>;
}

export function useMarketingPage() {
  const page = use(PageContext);
  if (!page) throw new Error('useMarketingPage must be used within a MarketingPage');
  return page;
}

/** Use this for a sheet that stays mounted, so that the typed text is kept, or to close a sheet from the sheet above it. */
export function useSheet<Sheet extends SheetName>(name: Sheet) {
  const { store, closeSheet } = useMarketingPage();
  const opening = useStore(store, (openings) => openings[name]);
  return { opening, modal: { open: !!opening?.open, onClose: () => closeSheet(name, opening?.openingNumber) } };
}

export type SheetProps<Sheet extends SheetName> = { subject: Subjects[Sheet]; modal: { open: boolean; onClose: () => void } };

/** Renders a sheet that starts with new values each time it opens. */
export function SheetSlot<Sheet extends SheetName>({
  name,
  sheet: SheetComponent,
}: {
  name: Sheet;
  sheet: ComponentType<SheetProps<Sheet>>;
}) {
  const { opening, modal } = useSheet(name);
  return opening ? (
    <SheetComponent key={opening.openingNumber} subject={opening.subject as Subjects[Sheet]} modal={modal} />
  ) : null;
}
