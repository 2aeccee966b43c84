/*
 * Takes a manager's requests for AI reports, lists them and hands each one out as JSON, PDF or
 * workbook. Nothing here runs in the background: a POST only stores a record with its start time
 * and duration, and every reader asks statusOf how far it has come. The content is written on the
 * first read after a report is done and then kept on its record, so the page and later downloads
 * show the same report. All lookups go through the viewer's own records.
 */
import { setTimeout as wait } from 'node:timers/promises';
import { z } from 'zod';
import type { AiReport, AiReportContent, AiReportEntry, AiReportList } from '@/analytics/reports/AiReport';
import { isoDay, localStampSeconds } from '@/core/format';
import { type StoredReport, statusOf } from '../../company/ai/aiReports';
import { isRep, teamOf, type Viewer } from '../../company/people/people';
import { Refusal } from '../../ground/calls';
import type { Feature } from '../../ground/feature';
import { sendPdf } from '../../ground/sendPdf';
import { sendWorkbook } from '../../ground/sendWorkbook';
import { reportDocument } from './reportDocument';
import { writeReport } from './writeReport';

/**
 * Counts per person and per day. Requests stored with counts false don't use it up.
 */
const CAP = 3;
const TAKES_MS = 8000;

const STATUS_FA = { queued: 'در صف', running: 'در حال ساخت', done: 'آماده', failed: 'ناموفق' };

const EXAMPLES = [
  'ویزیت‌های هر مدرپ در سه ماه اخیر، به تفکیک ماه، با نمودار',
  'پزشکان گرید A که دو ماه دیده نشده‌اند، به تفکیک شهر',
  'موضوعات MI هر محصول در این فصل',
];

/** Words in a request that make it fail, and what is said then. */
const FAILURES: [word: string, error: string | null][] = [
  ['فروش داروخانه', 'داده فروش داروخانه‌ها در محدوده این گزارش‌ساز نیست.'],
  ['بی‌پاسخ', 'سرویس هوش مصنوعی پاسخ نداد.'],
  ['بی‌دلیل', null],
];

/** The AI writes reports about a manager's team. Requests about a «سند» come as one document. */
export const aiReports: Feature = ({ call, company }) => {
  const ownOf = ({ person }: Viewer) => company.aiReports.filter(({ personId }) => personId === person.id);

  // A stamp of today begins with today's date, so the quota frees itself when the day changes,
  // without any reset.
  const usedBy = (viewer: Viewer) =>
    ownOf(viewer).filter(({ created_at, counts }) => counts && created_at.startsWith(isoDay())).length;

  // Only the viewer's own reports are searched, so another person's id gives the same 404 as an
  // unknown one. Ids are compared as text because this one comes from the path.
  function find(viewer: Viewer, id: string): StoredReport {
    const found = ownOf(viewer).find((one) => String(one.id) === id);
    if (!found) throw new Refusal(404, 'این گزارش پیدا نشد.');
    return found;
  }

  // Gives null until the report is done, and for one without a title. The ??= makes this the
  // single place that writes content: the team is the one the viewer has at the first read, and
  // later changes to it don't reach a finished report.
  function contentOf(report: StoredReport, viewer: Viewer): AiReportContent | null {
    const { request, title } = report;
    if (statusOf(report) !== 'done' || title === null) return null;
    report.content ??= writeReport(company, { request, title, team: teamOf(company, viewer) });
    if (request.includes('سند')) report.content.document ??= reportDocument(report.content);
    return report.content;
  }

  call('GET /admin/ai-reports', {}, (viewer): AiReportList => {
    if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
    return {
      cap: CAP,
      used: usedBy(viewer),
      examples: EXAMPLES,
      reports: ownOf(viewer).map(entryOf).reverse(),
    };
  });

  const body = z.strictObject({ request: z.string().trim().min(10).max(1500) });
  call('POST /admin/ai-reports', { body }, async ({ body: { request }, ...viewer }) => {
    if (isRep(viewer)) throw new Refusal(403, 'این بخش برای مدیران است.');
    // One report at a time for each person. This runs before the quota check, so a person with a
    // report still under way reads that message even when the quota is also full.
    if (ownOf(viewer).some((one) => ['queued', 'running'].includes(statusOf(one))))
      throw new Refusal(409, 'یک گزارش شما در حال ساخت است؛ تا پایان آن صبر کنید.');
    if (usedBy(viewer) >= CAP) throw new Refusal(409, 'سقف گزارش‌های امروز پر شده است.');
    const failure = FAILURES.find(([word]) => request.includes(word));
    // The count plus one is unique only as long as records are never taken out of the list.
    const id = company.aiReports.length + 1;
    company.aiReports.push({
      id,
      request,
      personId: viewer.person.id,
      created_at: localStampSeconds(Date.now()),
      since: Date.now(),
      takes: TAKES_MS,
      title: failure ? null : request.slice(0, 60),
      error: failure?.[1] ?? null,
      counts: failure?.[0] !== 'بی‌پاسخ',
    });
    return { id };
  });

  call('GET /admin/ai-reports/:file', {}, async ({ params, reply, ...viewer }): Promise<unknown> => {
    // "12.pdf" gives the id "12" and the extension "pdf"; a plain "12" has no extension and is
    // answered as JSON.
    const [id = '', ext] = params.file.split('.');
    const stored = find(viewer, id);
    const report = contentOf(stored, viewer);
    // JSON is answered at every stage, with report and about null until there is content, so a
    // page can follow the status. Downloads below need the content.
    if (!ext) {
      const about = report && `report:${stored.id}`;
      return { ...entryOf(stored), report, about } satisfies AiReport;
    }
    if (!report) throw new Refusal(404, 'این گزارش هنوز آماده نیست.');
    await wait(600, undefined, { ref: false });
    if (ext === 'pdf') return sendPdf(reply, [`Zelvan report ${id}`, report.made_at, `by ${report.model}`]);
    // Any extension other than pdf ends here. Sections without a table give no sheet, and names
    // are cut because Excel allows 31 characters.
    return sendWorkbook(
      reply,
      report.sections.flatMap(({ heading, table }) =>
        table ? [{ name: heading.slice(0, 31), columns: table.columns, rows: table.rows }] : [],
      ),
    );
  });
};

/**
 * Title and error depend on the stage: a title appears only once the report is done, an error only
 * after a failure that has a text.
 */
function entryOf(report: StoredReport): AiReportEntry {
  const { id, request, title, error, created_at } = report;
  const status = statusOf(report);
  return {
    id,
    status,
    status_fa: STATUS_FA[status],
    request,
    created_at,
    ...(status === 'done' && { title }),
    ...(status === 'failed' && error && { error }),
  };
}
