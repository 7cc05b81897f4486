import { CrudModal } from '@/ui/crud/CrudModal';
import { useRecordChange } from '@/ui/crud/useRecordForm';
import { Inset } from '@/ui/tiles/Inset';
import { Wrap } from '@/ui/Wrap';
import {
  campaignStepRecord,
  useDeleteMarketingCampaignMutation,
  useMarketingLinksQuery,
  useMarketingPostsQuery,
} from '../../api';
import { columnStyle, countText, LabelledValue, Note, SmallButton, TitleLine } from '../../CardContent';
import { linkUrl } from '../../links/linkUrls';
import { ConfirmDelete } from '../ConfirmDelete';
import { type SheetProps, useMarketingPage, useSheet } from '../marketingPage';
import { SectionRows } from '../SectionRows';
import { Status } from '../Status';
import { LinkButtons } from '../trackedLinks/LinkButtons';
import { useWriteWithToast } from '../useWriteWithToast';
import { CampaignFigures } from './CampaignFigures';
import { campaignLine } from './campaignRules';

export function CampaignDetail({ subject: campaign, modal }: SheetProps<'campaignDetail'>) {
  const { openSheet } = useMarketingPage();
  const links = useMarketingLinksQuery();
  const posts = useMarketingPostsQuery();
  const changeCampaign = useRecordChange(campaignStepRecord);
  const { saveWithToast, busy } = useWriteWithToast();
  const ofCampaign = <Row extends { campaign_id?: number | null }>(rows: Row[] = []) =>
    rows.filter((row) => row.campaign_id === campaign.id);

  const leaveFor: typeof openSheet = (name, subject) => {
    modal.onClose();
    openSheet(name, subject);
  };

  async function updateCampaignStatus(status: string) {
    if (await saveWithToast(() => changeCampaign(campaign.id, { status }), `Campaign ${status}`, 'Unable to update status'))
      modal.onClose();
  }
  const statusButton = (label: string, status: string) => (
    <SmallButton label={label} disabled={busy} onPress={() => updateCampaignStatus(status)} />
  );

  return (
    <CrudModal
      {...modal}
      title={campaign.name || 'Campaign'}
      description={`${campaignLine(campaign)} · ${campaign.status || 'draft'}`}
      cancelLabel="Close"
    >
      <CampaignFigures campaign={campaign} />
      <LabelledValue label="Actions">
        <Wrap>
          <SmallButton label="Edit" onPress={() => leaveFor('campaignForm', { campaign })} />
          <SmallButton label="Duplicate" onPress={() => leaveFor('campaignForm', { campaign, duplicate: true })} />
          {campaign.status === 'active' ? statusButton('Pause', 'paused') : statusButton('Activate', 'active')}
          {campaign.status !== 'completed' && statusButton('Mark Completed', 'completed')}
          <SmallButton label="Create Link" onPress={() => leaveFor('createLink', { campaign })} />
          <SmallButton label="Generate Copy" onPress={() => leaveFor('copy', campaign)} />
          <SmallButton variant="danger" label="Delete" onPress={() => openSheet('deleteCampaign', campaign)} />
        </Wrap>
      </LabelledValue>
      <LabelledValue label="Tracked Links">
        <SectionRows query={links} errorTitle="Unable to load marketing links" empty="No tracked links yet.">
          {ofCampaign(links.data).map((link) => (
            <Inset key={link.id} style={columnStyle}>
              <TitleLine title={linkUrl(link)} lines={1} />
              <Note>{`${link.channel || '—'} · ${countText(link.clicks_count)} clicks`}</Note>
              <LinkButtons link={link} />
            </Inset>
          ))}
        </SectionRows>
      </LabelledValue>
      <LabelledValue label="Posts">
        <SectionRows query={posts} errorTitle="Unable to load marketing post history" empty="No posts yet.">
          {ofCampaign(posts.data).map((post) => (
            <Inset key={post.id} onPress={() => leaveFor('postDetail', post)}>
              <TitleLine title={post.headline || post.caption || 'Post'} lines={1}>
                <Status record={post} />
              </TitleLine>
            </Inset>
          ))}
        </SectionRows>
      </LabelledValue>
    </CrudModal>
  );
}

export function DeleteCampaign({ subject: { id, name }, modal }: SheetProps<'deleteCampaign'>) {
  const { onClose: closeDetail } = useSheet('campaignDetail').modal;
  const remove = useDeleteMarketingCampaignMutation();
  return (
    <ConfirmDelete
      modal={modal}
      title="Delete Campaign"
      description={`Delete campaign "${name ?? ''}"? This cannot be undone.`}
      body="Tracked links and post attribution tied to this campaign will stop being grouped under it."
      write={() => remove(id).then(closeDetail)}
      successText="Campaign deleted"
      errorText="Unable to delete campaign"
    />
  );
}
