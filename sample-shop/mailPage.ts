import { html } from 'hono/html';
import { RECOVERY_CODES, TOTP_SECRET, TWO_FACTOR_SHOP } from './data/shops';
import type { Mail } from './shop';
import { totp } from './totp';

/** Testers read their codes and links here, because the sample shop sends no real e-mails. */
export const mailPage = (mails: Mail[]) => html`<!doctype html>
  <html lang="en">
    <head>
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <meta http-equiv="refresh" content="5" />
      <title>Mails of the sample shop</title>
      <style>
        body { font: 16px/1.5 system-ui; max-width: 40rem; margin: 2rem auto; padding: 0 1rem; }
        article { border-top: 1px solid #ddd; padding: 1rem 0; }
      </style>
    </head>
    <body>
      <h1>Mails of the sample shop</h1>
      <p>
        Second step of owner@${TWO_FACTOR_SHOP}.test: <strong>${totp(TOTP_SECRET)}</strong> (a new one every 30 seconds),
        or once each ${RECOVERY_CODES.join(', ')}
      </p>
      ${mails.length === 0 ? html`<p>Nothing has been sent yet.</p>` : ''}
      ${mails.map(
        (mail) => html`<article>
          <h2>${mail.subject}</h2>
          <p>To ${mail.to}, ${mail.sent_at}</p>
          <p>${mail.text}</p>
          ${mail.link ? html`<p><a href="${mail.link}">${mail.link}</a></p>` : ''}
        </article>`,
      )}
    </body>
  </html>`;
