import { FeatureError, featureCallOf } from '@/core/api/featureCall';
import { refusalWords } from '@/core/api/refusalWords';
import '@/texts/catalogue/crossSell';

export class CrossSellError extends FeatureError {
  name = 'CrossSellError';
}

export const crossSellCall = featureCallOf(CrossSellError);

export const crossSellErrorMessage = refusalWords({
  forbidden: 'crossSell.error.forbidden',
  generic: 'crossSell.error.generic',
});
