import { writeFile } from 'node:fs/promises';
import { join } from 'node:path';

/** The one page that stands behind the recipe of every dish. */
const TEXT = 'BT /F1 24 Tf 72 700 Td (Fry it, fold it, serve it.) Tj ET';

const OBJECTS = [
  '<< /Type /Catalog /Pages 2 0 R >>',
  '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
  `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 612 792] /Contents 4 0 R
  /Resources << /Font << /F1 << /Type /Font /Subtype /Type1 /BaseFont /Helvetica >> >> >> >>`,
  `<< /Length ${TEXT.length} >>\nstream\n${TEXT}\nendstream`,
];

/** A document ends with a table of where its objects begin. */
function writeDocument(): string {
  let document = '%PDF-1.4\n';
  const starts = OBJECTS.map((object, index) => {
    const start = document.length;
    document += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(start).padStart(10, '0')} 00000 n \n`;
  });
  const size = OBJECTS.length + 1;
  return `${document}xref\n0 ${size}\n0000000000 65535 f \n${starts.join('')}trailer
<< /Size ${size} /Root 1 0 R >>\nstartxref\n${document.length}\n%%EOF\n`;
}

const RECIPE = writeDocument();

/** What the app stores for the uploaded file. */
export const recipe = (filename: string) => ({
  url: 'sample-recipe.pdf',
  filename,
  size: RECIPE.length,
});

export const storeRecipe = (folder: string) => writeFile(join(folder, recipe('').url), RECIPE);
