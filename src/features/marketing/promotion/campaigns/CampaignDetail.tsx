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
import { Action, column, counted, Fact, Note, TitleLine } from '../../CardContent';
import { linkUrl } from '../../links/linkUrls';
import { ConfirmDelete } from '../ConfirmDelete';
import { Listed } from '../Listed';
import { type SheetProps, useMarketingPage } from '../marketingPage';
import { Status } from '../Status';
import { LinkButtons } from '../trackedLinks/LinkButtons';
import { useReported } from '../useReported';
import { CampaignFigures } from './CampaignFigures';
import { campaignLine } from './campaignRules';

export function CampaignDetail({ subject: campaign, modal }: SheetProps<'campaignDetail'>) {
  const { open } = useMarketingPage();
  const links = useMarketingLinksQuery();
  const posts = useMarketingPostsQuery();
  const change = useRecordChange(campaignStepRecord);
  const { report, busy } = useReported();
  const ofCampaign = <Row extends { campaign_id?: number | null }>(rows: Row[] = []) =>
    rows.filter((row) => row.campaign_id === campaign.id);

  const leaveFor: typeof open = (name, subject) => {
    modal.onClose();
    open(name, subject);
  };

  async function updateCampaignStatus(status: string) {
    if (await report(() => change(campaign.id, { status }), `Campaign ${status}`, 'Unable to update status')) modal.onClose();
  }
  const statusButton = (label: string, status: string) => (
    <Action label={label} disabled={busy} onPress={() => updateCampaignStatus(status)} />
  );

  return (
    <CrudModal
      {...modal}
      title={campaign.name || 'Campaign'}
      description={`${campaignLine(campaign)} · ${campaign.status || 'draft'}`}
      cancelLabel="Close"
    >
      <CampaignFigures campaign={campaign} />
      <Fact label="Actions">
        <Wrap>
          <Action label="Edit" onPress={() => leaveFor('campaignForm', { campaign })} />
          <Action label="Duplicate" onPress={() => leaveFor('campaignForm', { campaign, duplicate: true })} />
          {campaign.status === 'active' ? statusButton('Pause', 'paused') : statusButton('Activate', 'active')}
          {campaign.status !== 'completed' && statusButton('Mark Completed', 'completed')}
          <Action label="Create Link" onPress={() => leaveFor('createLink', { campaign })} />
          <Action label="Generate Copy" onPress={() => leaveFor('copy', campaign)} />
          <Action variant="danger" label="Delete" onPress={() => open('deleteCampaign', campaign)} />
        </Wrap>
      </Fact>
      <Fact label="Tracked Links">
        <Listed query={links} errorTitle="Unable to load marketing links" empty="No tracked links yet.">
          {ofCampaign(links.data).map((link) => (
            <Inset key={link.id} style={column}>
              <TitleLine title={linkUrl(link)} lines={1} />
              <Note>{`${link.channel || '—'} · ${counted(link.clicks_count)} clicks`}</Note>
              <LinkButtons link={link} />
            </Inset>
          ))}
        </Listed>
      </Fact>
      <Fact label="Posts">
        <Listed query={posts} errorTitle="Unable to load marketing post history" empty="No posts yet.">
          {ofCampaign(posts.data).map((post) => (
            <Inset key={post.id} onPress={() => leaveFor('postDetail', post)}>
              <TitleLine title={post.headline || post.caption || 'Post'} lines={1}>
                <Status of={post} />
              </TitleLine>
            </Inset>
          ))}
        </Listed>
      </Fact>
    </CrudModal>
  );
}

export function DeleteCampaign({ subject: { id, name }, modal }: SheetProps<'deleteCampaign'>) {
  const { close } = useMarketingPage();
  const remove = useDeleteMarketingCampaignMutation();
  return (
    <ConfirmDelete
      modal={modal}
      title="Delete Campaign"
      description={`Delete campaign "${name ?? ''}"? This cannot be undone.`}
      body="Tracked links and post attribution tied to this campaign will stop being grouped under it."
      write={() => remove(id).then(() => close('campaignDetail'))}
      done="Campaign deleted"
      failed="Unable to delete campaign"
    />
  );
}
