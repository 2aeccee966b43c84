import { exampleVisit } from './visit/example.fixture';
import { type SentVisitDetail, wholeVisit } from './wholeVisit';

test('an evaluation knows the visit on whose page it stands, though the answer doesn’t name it there', () => {
  const answer = { v: exampleVisit, evaluations: [{ id: 7 }] } as unknown as SentVisitDetail;
  expect(wholeVisit(answer).evaluations).toMatchObject([{ id: 7, visit_id: exampleVisit.id }]);
});
