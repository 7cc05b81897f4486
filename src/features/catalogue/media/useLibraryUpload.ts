import { isResultUnknown } from '@/core/api/send';
import { useT } from '@/core/i18n/translate';
import { useAuthStore } from '@/core/session/authStore';
import { useOneAtATime } from '@/kit/hooks/useOneAtATime';
import { type PickedImage, pickImages } from '@/platform/files/pickImages';
import { failureText } from '@/ui/crud/useCrudSubmit';
import { useRefreshMedia } from '@/ui/media/mediaApi';
import { uploadImage } from '@/ui/media/upload';
import { useToast } from '@/ui/toast/ToastProvider';
import '@/texts/catalogue/mediaLibrary';

/** Returns `upload`, which uploads pictures from the phone to the media library and says how many were uploaded. */
export function useLibraryUpload() {
  const t = useT();
  const toast = useToast();
  const refresh = useRefreshMedia();
  const { busy, run } = useOneAtATime();
  const wordsFor = (failure: unknown) => failureText(failure, t('media.uploadFailed'));

  /** Uploads one picture after another, because several uploads at once could all fail on an unreliable connection. */
  async function send(token: string, images: PickedImage[]) {
    let done = 0;
    let mayHaveArrived = false;
    try {
      for (const image of images) {
        await uploadImage(token, image, 'media');
        done += 1;
      }
      toast.success(t('media.uploadedN', { n: done }));
    } catch (failure) {
      const error = wordsFor(failure);
      toast.error(done > 0 ? t('media.uploadPartial', { done, total: images.length, error }) : error);
      mayHaveArrived = isResultUnknown(failure);
    }
    if (done > 0 || mayHaveArrived) await refresh();
  }

  async function upload() {
    const { token } = useAuthStore.getState();
    if (!token) return toast.error(t('media.sessionExpired'));
    try {
      const images = await pickImages({ allowsMultipleSelection: true, quality: 0.9 });
      if (images.length > 0) await run(() => send(token, images));
    } catch (failure) {
      toast.error(wordsFor(failure));
    }
  }

  return { uploading: busy, upload };
}
