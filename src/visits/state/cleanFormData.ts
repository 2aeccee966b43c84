import { figure, rows, withFigures } from '@/core/reads';
import type { VisitFormData } from './formData';

/** A list or a map that the server left out, or sent as null, is an empty one; ids of messages are numbers. */
export const cleanFormData = (answer: VisitFormData): VisitFormData => ({
  ...answer,
  vtypes: rows(answer.vtypes),
  places: rows(answer.places).map((place) => withFigures(place, ['lat', 'lng'])),
  geo: answer.geo && withFigures(answer.geo, ['lat', 'lng', 'approx_max']),
  companions: rows(answer.companions),
  planned_doubles: rows(answer.planned_doubles),
  products: rows(answer.products),
  due: rows(answer.due),
  msg_chips: rows(answer.msg_chips),
  msg_chip_cats: answer.msg_chip_cats ?? {},
  msg_texts: Object.fromEntries(
    Object.entries(answer.msg_texts ?? {}).map(([product, texts]) => [
      product,
      rows(texts).map((text) => ({ ...text, id: Number(text.id) })),
    ]),
  ),
  reactions: rows(answer.reactions),
  topics: rows(answer.topics),
  max_m: figure(answer.max_m) ?? Number.POSITIVE_INFINITY,
});
