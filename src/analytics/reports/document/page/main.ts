/** Runs in the page of a report, not in the app: see `scripts/map-page.ts`. */
import type { DocumentData, DocumentNews } from '@/analytics/reports/document/messages';
import { contentEnd } from './contentEnd';
import { takeOver } from './takeOver';

const page = window as unknown as {
  show: (data: DocumentData) => void;
  tell: (news: DocumentNews) => Promise<unknown>;
};

/** Below the last text, so that a frame around it isn't cut. */
const ROOM = 16;

/** So often may one document at one width change its height: what still grows then grows with the page itself. */
const MOST_REPORTS = 12;

let shown: string | undefined;
let reports = 0;
let reported = 0;
let width = 0;

function measure() {
  if (innerWidth !== width) {
    width = innerWidth;
    reports = 0;
  }
  const end = contentEnd();
  // what stands at the lower edge would otherwise flee from it for ever
  const fits = end <= innerHeight && end + ROOM >= innerHeight;
  const height = fits ? innerHeight : end + ROOM;
  if (end === 0 || height === reported || reports >= MOST_REPORTS) return;
  reports += 1;
  reported = height;
  void page.tell({ height });
}

page.show = ({ document: text, title, isWhole }) => {
  if (text !== shown) {
    shown = text;
    reports = 0;
    takeOver(text);
    document.title = title;
  }
  document.documentElement.style.overflowY = isWhole ? 'hidden' : 'auto';
  measure();
};

addEventListener('resize', measure);
// pictures, and folds that a reader opens
for (const change of ['load', 'toggle']) document.addEventListener(change, measure, true);

// Android follows a link when the app is slow to say that it may not
document.addEventListener(
  'click',
  (event) => {
    const link = (event.target as Element).closest('a, area');
    if (!link) return;
    event.preventDefault();
    void page.tell({ link: link.getAttribute('href') });
  },
  true,
);
