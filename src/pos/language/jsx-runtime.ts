import * as react from 'react/jsx-runtime';
import { inTillLanguage } from './current';

export const { Fragment } = react;

/** What the elements of the till are made with (babel.config.js): React's own, with their texts in the till's language. */
export const jsx: typeof react.jsx = (type, props, key) => react.jsx(type, inTillLanguage(props), key);
export const jsxs: typeof react.jsxs = (type, props, key) => react.jsxs(type, inTillLanguage(props), key);
