/** With `display: flex`, a browser lays out all rows again when a row is added. With `block`, it lays out only the new row. */
export const longColumn = { display: 'block' };

/** The browser skips invisible rows. Otherwise, it would paint all rows again after each typed key. */
export const longColumnRow = { contentVisibility: 'auto', containIntrinsicSize: 'auto 80px' };
