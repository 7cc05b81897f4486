import { useState } from 'react';
import { Input } from '@/kit/Input';
import { isOn } from '@/lib/net/flags';
import { joinWithDots } from '@/lib/text/joinWithDots';
import type { AppLocale } from '@/lib/texts';
import { CrudModal } from '@/ui/crud/CrudModal';
import { ErrorState } from '@/ui/crud/StateBlocks';
import { CrudSelectField } from '@/ui/fields/SelectFields';
import { FadeInContent } from '@/ui/motion/FadeInContent';
import { SkeletonList } from '@/ui/skeleton/layouts';
import { ChipTabs } from '@/ui/tiles/ChipTabs';
import { Wrap } from '@/ui/Wrap';
import { columnStyle, Note, ScrolledIntoView, SmallButton } from '../CardContent';
import { buildCouponPromo, buildFlashSalePromo, couponDiscountText } from '../copy/captions';
import { CHANNEL_OPTIONS } from '../copy/channels';
import { LANGUAGE_OPTIONS } from '../copy/tones';
import { useCouponsQuery } from '../coupons/api';
import { couponTerms, statusOf } from '../coupons/couponLines';
import { useCouponChoices } from '../coupons/useCouponChoices';
import { useFlashSalesQuery } from '../flashSales/api';
import { useShareText } from '../useShareText';
import { OfferCard } from './OfferCard';
import { type CopyToolProps, fullPost, Hashtags } from './postCopy';

type Tab = 'coupon' | 'flash';
type Choice = { tab: Tab; offerId: string; channel: string; language: AppLocale };

const TABS: { key: Tab; label: string }[] = [
  { key: 'coupon', label: 'Coupons' },
  { key: 'flash', label: 'Flash Sales' },
];
const FIRST_HUNDRED = { page: 1, limit: 100 };

type Props = CopyToolProps & { initialTab?: Tab; initialOfferId?: number | string | null };

/** Turns a coupon or flash sale into a post. The choice is kept when the sheet closes. */
export function OfferPromoterModal({
  open,
  defaultShopName,
  initialTab = 'coupon',
  initialOfferId,
  onClose,
  onSaveToHistory,
}: Props) {
  const share = useShareText();
  const queries = { coupon: useCouponsQuery(FIRST_HUNDRED), flash: useFlashSalesQuery(FIRST_HUNDRED) };
  const [choice, setChoice] = useState<Choice>({ tab: 'coupon', offerId: '', channel: 'instagram', language: 'id' });
  const [editedCaption, setEditedCaption] = useState<string>();
  const [openedOnOffer, setOpenedOnOffer] = useState(false);
  const { tab, offerId, channel, language } = choice;
  const couponChoices = useCouponChoices(queries.coupon.data);
  const [now] = useState(Date.now);

  const options = { shopName: defaultShopName, channel, language };
  const offers = {
    coupon: (queries.coupon.data?.rows ?? []).map((coupon) => ({
      id: String(coupon.id),
      card: {
        name: coupon.coupon_name || 'Coupon',
        code: coupon.coupon_code,
        note: joinWithDots(couponDiscountText(coupon, language), statusOf(coupon, now) === 'expired' && 'expired'),
      },
      promote: () => {
        const { minimumOrder, scope } = couponTerms(coupon, couponChoices, language);
        return buildCouponPromo({ ...coupon, terms: joinWithDots(minimumOrder, scope) }, options);
      },
    })),
    flash: (queries.flash.data?.rows ?? []).map((sale) => ({
      id: String(sale.id),
      card: { name: sale.flash_sale_name || 'Flash sale', code: null, note: isOn(sale.is_active) ? 'active' : 'inactive' },
      promote: () => buildFlashSalePromo(sale, options),
    })),
  };
  const offer = offers[tab].find(({ id }) => id === offerId);
  const promo = offer?.promote();
  const copy = promo && { ...promo, caption: editedCaption ?? promo.caption };

  /** Each choice replaces the text with a new one. */
  function choose(changes: Partial<Choice>) {
    setChoice({ ...choice, ...changes });
    setEditedCaption(undefined);
  }

  const loading = queries.coupon.isLoading || queries.flash.isLoading;
  if (!open && openedOnOffer) setOpenedOnOffer(false);
  if (open && !openedOnOffer && initialOfferId) {
    setOpenedOnOffer(true);
    // Choose by id, because the cached list may not contain an offer that was just created.
    choose({ tab: initialTab, offerId: String(initialOfferId) });
  }

  function save() {
    if (copy?.caption.trim()) onSaveToHistory?.({ channel, ...copy });
    onClose();
  }

  function offerList() {
    const { data, error, refetch } = queries[tab];
    if (loading) return <SkeletonList count={3} withMedia={false} />;
    if (error && !data) return <ErrorState description={error.message} onRetry={refetch} />;
    if (offers[tab].length === 0)
      return (
        <Note>{`No ${tab === 'coupon' ? 'coupons' : 'flash sales'} found. Create one in its module, then promote it here.`}</Note>
      );
    return (
      <FadeInContent key={tab} style={columnStyle}>
        {offers[tab].map(({ id, card }) => (
          <OfferCard key={id} {...card} selected={id === offerId} onPress={() => choose({ offerId: id })} />
        ))}
      </FadeInContent>
    );
  }

  return (
    <CrudModal
      open={open}
      title="Promote an Offer"
      description="Turn a coupon or flash sale into ready-to-post copy — code, discount, and expiry included."
      confirmLabel="Save To History"
      onConfirm={save}
      onClose={onClose}
    >
      <ChipTabs options={TABS} value={tab} onChange={(chosen) => choose({ tab: chosen, offerId: '' })} />
      {offerList()}
      <CrudSelectField
        label="Channel"
        options={CHANNEL_OPTIONS}
        value={channel}
        onChange={(chosen: string) => choose({ channel: chosen })}
      />
      <CrudSelectField
        label="Language"
        options={LANGUAGE_OPTIONS}
        value={language}
        onChange={(chosen: AppLocale) => choose({ language: chosen })}
      />
      {copy ? (
        <ScrolledIntoView key={offerId}>
          <Input
            accessibilityLabel="Caption"
            value={copy.caption}
            onChangeText={setEditedCaption}
            style={{ minHeight: 180 }}
            multiline
          />
          <Hashtags tags={copy.hashtags} />
          <Wrap>
            {!!offer?.card.code && <SmallButton label="Share Code" onPress={() => share(offer.card.code)} />}
            <SmallButton label="Share Post" onPress={() => share(fullPost(copy))} />
          </Wrap>
        </ScrolledIntoView>
      ) : (
        <Note>Select an offer to generate promo copy.</Note>
      )}
    </CrudModal>
  );
}
