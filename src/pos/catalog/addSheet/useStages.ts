import { useCallback, useEffect, useRef, useState } from 'react';
import type { PosCatalogProduct } from '@/pos/goods/types';
import { markPosPerformanceTrace } from '../performanceTraces';

const NO_STAGES = { commerce: false, info: false, image: false };

/** Renders the sheet in steps: first the price, then the choices, then the slower parts. Records the time of each step. */
export function useStages(product: PosCatalogProduct, traceId: string | null, withImages: boolean) {
  const [stages, setStages] = useState(NO_STAGES);
  const product_id = product.id;

  useEffect(() => {
    const counts = { addon_count: product.product_addons?.length ?? 0, variant_count: product.product_variants?.length ?? 0 };
    markPosPerformanceTrace(traceId, 'detail_data_bound', { product_id: product.id, ...counts });
  }, [product, traceId]);

  useEffect(() => {
    setStages(NO_STAGES);
    if (!withImages) markPosPerformanceTrace(traceId, 'detail_primary_image_hidden', { product_id });
    const timers: ReturnType<typeof setTimeout>[] = [];
    const scheduleStage = (stage: keyof typeof NO_STAGES, afterMs: number, traceMark?: string) => {
      const reveal = () => {
        setStages((shown) => ({ ...shown, [stage]: true }));
        if (traceMark) markPosPerformanceTrace(traceId, traceMark);
      };
      timers.push(setTimeout(reveal, afterMs));
    };
    const frame = requestAnimationFrame(() => {
      scheduleStage('commerce', 16, 'detail_commerce_section_visible');
      scheduleStage('info', 120, 'detail_info_section_visible');
      if (withImages) scheduleStage('image', 180);
    });
    return () => {
      cancelAnimationFrame(frame);
      timers.forEach(clearTimeout);
    };
  }, [product_id, traceId, withImages]);

  const isMarked = useRef(false);
  const handlePrimaryImageLoaded = useCallback(() => {
    if (!isMarked.current) markPosPerformanceTrace(traceId, 'detail_primary_image_visible', { product_id });
    isMarked.current = true;
  }, [traceId, product_id]);

  return { ...stages, handlePrimaryImageLoaded };
}
