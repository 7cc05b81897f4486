export { LabelsScreen as default } from '@/features/catalogue/labels/LabelsScreen';
