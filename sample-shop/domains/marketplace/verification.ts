import { shopToday } from '@/lib/time/dates';
import type { Row, Store } from '../../store';

type Rule = { key: string; label: string; required?: unknown; valid_days?: number | null };

const rulesOf = (shopRow: Row): Rule[] => shopRow.seller_required_documents ?? [];

export function shownDocument(store: Store, document: Row): Row {
  const shopRow = store.find('shops', document.shop_id)!;
  const rule = rulesOf(shopRow).find(({ key }) => key === document.doc_key);
  const hasRunOut = document.expires_at && document.expires_at <= shopToday(shopRow.timezone);
  return {
    ...document,
    status: document.status === 'APPROVED' && hasRunOut ? 'EXPIRED' : document.status,
    seller_name: store.find('sellers', document.seller_id)!.display_name,
    label: rule?.label ?? '',
    required: Boolean(rule?.required),
    valid_days: rule?.valid_days ?? null,
    in_config: Boolean(rule),
  };
}

export function verificationOf(store: Store, seller: Row) {
  const rules = rulesOf(store.find('shops', seller.shop_id)!);
  const documents = store.live('seller-documents', 'seller_id', seller.id).map((document) => shownDocument(store, document));
  const isApproved = (key: string) => documents.some(({ doc_key, status }) => doc_key === key && status === 'APPROVED');
  const missing = rules.filter(({ key, required }) => required && !isApproved(key)).map(({ key }) => key);
  const is_verified = Boolean(seller.verified_at);
  return {
    is_verified,
    verified_at: seller.verified_at,
    verification_stale: is_verified && missing.length > 0,
    can_verify: !is_verified && rules.length > 0 && missing.length === 0,
    has_required_documents: rules.length > 0,
    required_documents: rules,
    documents,
    missing,
  };
}

export function shownSeller(store: Store, seller: Row): Row {
  const { is_verified, verification_stale } = verificationOf(store, seller);
  return { ...seller, is_verified, verification_stale };
}

export function uploadDocument(store: Store, seller: Row, doc_key: string, fields: Record<string, unknown> = {}): Row {
  const sent = { status: 'PENDING', review_note: null, issued_at: null, expires_at: null, ...fields };
  const before = store
    .where('seller-documents', 'seller_id', seller.id)
    .find((row) => row.doc_key === doc_key && !row.deleted_at);
  if (before) return store.change(before, { ...sent, revision: before.revision + 1 });
  return store.add('seller-documents', { shop_id: seller.shop_id, seller_id: seller.id, doc_key, revision: 1, ...sent });
}
