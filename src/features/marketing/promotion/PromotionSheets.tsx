/*
 * Mounts every sheet of the promotion page in one place, so that any section can open one by name.
 * Most sheets go through a SheetSlot, which ties a name to a component. The content tools take
 * their modal state from useSheet instead and are joined here to the other sheets: their texts go
 * to the post log, and a chat link can go to the QR sheet or become a tracked link.
 */
import { useToast } from '@/ui/toast/ToastProvider';
import { AbTestModal } from '../ab/AbTestModal';
import { useCreateMarketingLinkMutation, useRefreshPromotion } from '../api';
import { QrModal } from '../links/QrModal';
import { WhatsAppLinkModal } from '../links/WhatsAppLinkModal';
import type { CopyEntry } from '../records';
import { ContentStudioModal } from '../studio/ContentStudioModal';
import { OfferPromoterModal } from '../studio/OfferPromoterModal';
import { AiCopyModal } from './AiCopyModal';
import { SocialAccountForm } from './accounts/SocialAccountForm';
import { Disconnect } from './accounts/SocialAccountsSection';
import { CampaignDetail, DeleteCampaign } from './campaigns/CampaignDetail';
import { CampaignForm } from './campaigns/CampaignForm';
import { DeleteTemplate } from './campaigns/TemplatesSection';
import { type SheetProps, SheetSlot, useMarketingPage, useSheet } from './marketingPage';
import { PostDetail } from './postLog/PostDetail';
import { PostLogForm } from './postLog/PostLogForm';
import { PublishQueueForm } from './postLog/PublishQueueForm';
import { CreateLink, DeleteLink, EditLink } from './trackedLinks/LinkForms';
import { failureOr } from './useWriteWithToast';

/** The sheets of the promotion page. A sheet that can open on top of another sheet must be below that sheet in this list. */
export const PromotionSheets = () => (
  <>
    <Tools />
    <SheetSlot name="campaignDetail" sheet={CampaignDetail} />
    <SheetSlot name="campaignForm" sheet={CampaignForm} />
    <SheetSlot name="deleteCampaign" sheet={DeleteCampaign} />
    <SheetSlot name="deleteTemplate" sheet={DeleteTemplate} />
    <SheetSlot name="copy" sheet={AiCopyModal} />
    <SheetSlot name="createLink" sheet={CreateLink} />
    <SheetSlot name="editLink" sheet={EditLink} />
    <SheetSlot name="deleteLink" sheet={DeleteLink} />
    <SheetSlot name="postDetail" sheet={PostDetail} />
    <SheetSlot name="postLog" sheet={PostLogForm} />
    <SheetSlot name="queue" sheet={PublishQueueForm} />
    <SheetSlot name="connect" sheet={SocialAccountForm} />
    <SheetSlot name="disconnect" sheet={Disconnect} />
    <SheetSlot name="qr" sheet={Qr} />
  </>
);

/**
 * The subject carries the url, title and hint given to openSheet, and they are spread onto the
 * modal as its props.
 */
const Qr = ({ subject, modal }: SheetProps<'qr'>) => <QrModal {...modal} {...subject} />;

/** The content tools stay mounted, so that typed text is kept. */
function Tools() {
  const { openSheet } = useMarketingPage();
  const toast = useToast();
  const handleRefresh = useRefreshPromotion();
  const createLink = useCreateMarketingLinkMutation();
  const studio = useSheet('studio');
  const promoter = useSheet('promoter');
  const whatsApp = useSheet('whatsApp');
  const abTest = useSheet('abTest');
  // Counts only while the promoter is open. Once it is closed, or when the hub opens it with null,
  // both initial props are undefined, so an offer from an earlier deep link is not passed again.
  const offer = promoter.modal.open ? promoter.opening?.subject : null;

  // Shared by the studio and the promoter. The post log slot comes after Tools in PromotionSheets,
  // so it can open on top of the tool that sent the text.
  const saveStudioToHistory = (entry: CopyEntry) => openSheet('postLog', entry);

  // Creates the link with fixed tracking values, so each link saved from the chat tool has
  // whatsapp as its channel and source and chat as its medium.
  async function createWhatsAppTrackedLink(campaignId: number, target_url: string) {
    try {
      await createLink({ campaignId, payload: { target_url, channel: 'whatsapp', source: 'whatsapp', medium: 'chat' } });
    } catch (error) {
      toast.error(failureOr(error, 'Unable to create link'));
      // Thrown again after the toast, because the modal awaits this function and would otherwise
      // take the failure for a success. The original error stays available as the cause.
      throw new Error('Unable to create link', { cause: error });
    }
  }

  // A finished A/B test refreshes the promotion data, so that its new links and drafts show up in
  // the sections behind the sheet.
  return (
    <>
      <ContentStudioModal {...studio.modal} onSaveToHistory={saveStudioToHistory} />
      {/* Do not mount this sheet before the user first opens it, because its lists load every product and variant. */}
      {promoter.opening && (
        <OfferPromoterModal
          {...promoter.modal}
          initialTab={offer?.tab}
          initialOfferId={offer?.offerId}
          onSaveToHistory={saveStudioToHistory}
        />
      )}
      <WhatsAppLinkModal
        {...whatsApp.modal}
        onShowQr={(url, title, hint) => openSheet('qr', { url, title, hint })}
        onCreateTrackedLink={createWhatsAppTrackedLink}
      />
      <AbTestModal {...abTest.modal} onCreated={handleRefresh} />
    </>
  );
}
