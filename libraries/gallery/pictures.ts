/** A picture of its own colour for each name, drawn without a network. */
export function picture(name: string, width = 400, height = 400): { uri: string } {
  // The remainder at each letter keeps the hash between 0 and 359, and the same name gives the
  // same hue: 'a' yields (7 * 31 + 97) % 360 = 314.
  const hue = [...name].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 360, 7);
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">
    <linearGradient id="sky" x2="0" y2="1">
      <stop stop-color="hsl(${hue} 70% 72%)"/><stop offset="1" stop-color="hsl(${hue + 40} 65% 48%)"/>
    </linearGradient>
    <rect width="100%" height="100%" fill="url(#sky)"/>
    <circle cx="72%" cy="30%" r="12%" fill="#fff" opacity=".75"/>
    <ellipse cx="30%" cy="105%" rx="60%" ry="40%" fill="hsl(${hue + 80} 45% 35%)"/>
    <ellipse cx="85%" cy="110%" rx="50%" ry="35%" fill="hsl(${hue + 70} 45% 28%)"/>
  </svg>`;
  // The drawing holds `#` in its colours and in `url(#sky)`; unescaped, the first one would end
  // the data and begin a fragment.
  return { uri: `data:image/svg+xml,${encodeURIComponent(drawing)}` };
}
