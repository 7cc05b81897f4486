import { useQuery } from '@tanstack/react-query';
import { recordOf } from '@/core/api/envelope';
import { r18Call } from '@/core/api/r18Call';
import { usePagedQuery } from '@/core/api/usePagedQuery';
import { useR18Write } from '@/core/api/useR18Write';
import { rowsOf, textOf } from '@/lib/net/responseBody';
import { num } from '@/lib/numbers/number';
import { openInAppBrowser } from '@/platform/apps/inAppBrowser';
import { openLink } from '@/platform/apps/openLink';
import { SELLERS } from '../api';

type Flag = boolean | number | string | null;

export type SellerDocument = {
  id: number;
  seller_id?: number;
  seller_name?: string | null;
  doc_key: string;
  label?: string | null;
  required?: Flag;
  /** Off if the shop no longer asks for this document. */
  in_config?: Flag;
  status: string;
  /** The number of the upload. Sent with each review, so that the back end refuses a review of a file that was replaced. */
  revision: number;
  issued_at?: string | null;
  expires_at?: string | null;
  valid_days?: number | string | null;
  review_note?: string | null;
  created_at?: string | null;
  updated_at?: string | null;
};

export type SellerVerification = {
  is_verified?: Flag;
  verified_at?: string | null;
  verification_stale?: Flag;
  can_verify?: Flag;
  has_required_documents?: Flag;
  required_documents: { key: string; label?: string | null }[];
  documents: SellerDocument[];
  /** The keys of the required documents that are not approved, even if they are uploaded. */
  missing: string[];
};

const DOC_QUEUE_PAGE_SIZE = 20;

const fetchQueuePage = (page: number, perPage: number, status = 'PENDING') =>
  r18Call<SellerDocument[]>(`seller-documents?status=${status}&page=${page}&per_page=${perPage}`);

async function fetchVerification(sellerId: number): Promise<SellerVerification> {
  const state = recordOf<SellerVerification>(await r18Call(`sellers/${sellerId}/verification`), 'Unable to load verification');
  return {
    ...state,
    required_documents: rowsOf(state.required_documents),
    documents: rowsOf(state.documents),
    missing: Array.isArray(state.missing) ? state.missing : [],
  };
}

export const useSellerVerificationQuery = (sellerId: number, enabled = true) =>
  useQuery({
    queryKey: [...SELLERS, 'verification', sellerId],
    queryFn: () => fetchVerification(sellerId),
    enabled: !!sellerId && enabled,
  });

export const useDocumentQueueQuery = (status = 'PENDING') =>
  usePagedQuery([...SELLERS, 'documents', status], (page) => fetchQueuePage(page, DOC_QUEUE_PAGE_SIZE, status));

export const useDocumentCountQuery = (enabled = true) =>
  useQuery({
    queryKey: [...SELLERS, 'documents', 'PENDING', 'count'],
    queryFn: async () => num((await fetchQueuePage(1, 1)).metadata?.item_total),
    enabled,
  });

type Review = { id: number; action: 'approve' | 'reject'; revision: number; note?: string };

const review = ({ id, action, revision, note }: Review) =>
  r18Call(`seller-documents/${id}/${action}`, 'POST', { revision, note: note?.trim() || undefined });
const remove = (id: number) => r18Call(`seller-documents/${id}`, 'DELETE');
const verify = ({ id, action }: { id: number; action: 'verify' | 'unverify' }) => r18Call(`sellers/${id}/${action}`, 'POST');

export const useReviewDocumentMutation = () => useR18Write(review, [SELLERS]);
export const useDeleteDocumentMutation = () => useR18Write(remove, [SELLERS]);
export const useVerifySellerMutation = () => useR18Write(verify, [SELLERS]);

/** A link expires soon, so request a new link each time. */
const fetchDocumentLink = async (id: number) => (await r18Call<{ url?: unknown }>(`seller-documents/${id}/file`)).data;

/** Opens the file of a document if its link is a web address. Throws an error without a message if the link does not open. */
export async function viewSellerDocument(id: number) {
  const url = textOf((await fetchDocumentLink(id))?.url).trim();
  const opened = /^https?:\/\//i.test(url) && ((await openInAppBrowser(url)) || (await openLink(url)));
  if (!opened) throw new Error();
}
