const COLOURS = ['#F5B971', '#E98A6B', '#7FB98F', '#9C8ADE', '#7FB2E5', '#E3A0C1'];

/** Draws a sample picture: the initials of a name on a coloured background. */
export function samplePicture(name: string, n: number): string {
  const letters = name
    .split(' ')
    .map((word) => word[0])
    .join('');
  const colour = COLOURS[n % COLOURS.length];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 300 300"><rect width="300" height="300" fill="${colour}"/>
<circle cx="${(n * 53) % 300}" cy="${(n * 97) % 300}" r="120" fill="#fff" opacity=".22"/>
<text x="150" y="185" font-family="sans-serif" font-size="110" font-weight="700" fill="#fff" text-anchor="middle">${letters}</text></svg>`;
}
