import { slowDown, timeOfKeys } from './measure.mjs';

const MESSAGES = 100;
const WORDS = 2000;
const SENTENCE = 'Penjualan **minggu ini** naik karena pelanggan lama kembali lebih sering.'.split(' ');

/** Runs in the page. Replaces the short response of the sample shop with a long one, which adds a word every 15 ms. */
function answerAtLength([words, sentence]) {
  const line = window.fetch;
  let sent = 0;
  const source = {};
  source.pull = async (stream) => {
    await new Promise((resolve) => setTimeout(resolve, 15));
    const delta = sentence[sent % sentence.length] + (++sent % 50 ? ' ' : '\n\n');
    stream.enqueue(new TextEncoder().encode(`event: token\ndata: ${JSON.stringify({ delta })}\n\n`));
    window.wordsSent = sent;
    if (sent === words) stream.close();
  };
  window.fetch = async (address, init) =>
    String(address).endsWith('chat/stream')
      ? new Response(new ReadableStream(source), { headers: { 'Content-Type': 'text/event-stream' } })
      : line(address, init);
}

/** Measures typing in a long chat while a long response arrives. */
export default async function assistant(visit) {
  const messages = Array.from({ length: MESSAGES }, (_, i) => ({
    role: i % 2 ? 'assistant' : 'user',
    content: `${i} ${SENTENCE.join(' ')}`,
  }));
  visit.shop.store.add('ai-threads', {
    shop_id: 1,
    title: 'Percakapan panjang',
    messages,
    last_message_at: new Date().toISOString(),
  });
  const page = await visit.open('/ask-ai');
  await page.getByRole('button', { name: 'Riwayat chat' }).click();
  await page.getByText('Percakapan panjang').click();
  await page.evaluate(answerAtLength, [WORDS, SENTENCE]);
  const field = page.getByLabel('Message Korvanta AI');
  await field.fill('Ceritakan semuanya');
  await page.getByRole('button', { name: 'Send message' }).click();
  await page.waitForFunction(`window.wordsSent > ${WORDS * 0.7}`, null, { timeout: 120_000 });
  await slowDown(page);

  const key = await timeOfKeys(page, field, 'lalu bagaimana');
  return [{ what: '100 messages, an answer of 2,000 words arriving: a key', value: key, goal: 50 }];
}
