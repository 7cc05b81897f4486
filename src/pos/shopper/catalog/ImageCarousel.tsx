import { useState } from 'react';
import { Slider } from '@/pos/catalog/addSheet/Gallery';
import type { ProductImage } from '@/pos/goods/types';
import { imageSlides } from './productChoice';

/** A product's pictures to leaf through, the main one first, without anything to choose. */
export function ImageCarousel({ product_images, name = '' }: { product_images?: ProductImage[] | null; name?: string }) {
  const [imageNo, setImageNo] = useState(1);
  const slides = imageSlides(product_images);
  return slides.length > 0 && <Slider slides={slides} name={name} imageNo={imageNo} setImageNo={setImageNo} />;
}
