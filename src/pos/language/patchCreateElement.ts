import { translateNode, translateProps } from '@/pos/phrases/translate';

// biome-ignore lint/suspicious/noExplicitAny: accepts elements of any type with any props
type CreateElement = (type: any, props?: any, ...children: any[]) => any;
type Factory = { createElement: CreateElement; __korvantaTranslationPatched?: boolean };

/** Makes `createElement` translate texts while `isActive` returns true. A second call changes nothing. */
export function patchCreateElement(factory: Factory, getLanguage: () => unknown, isActive = () => true) {
  if (factory.__korvantaTranslationPatched) return;
  factory.__korvantaTranslationPatched = true;
  const create = factory.createElement;
  factory.createElement = (type, props, ...children) => {
    if (!isActive()) return create(type, props, ...children);
    const language = getLanguage();
    return create(type, translateProps(props, language), ...translateNode(children, language));
  };
}
