import { pinBody } from './pinBody';

const offered = { lat: 35.7412, lng: 51.3755 };

test.each([
  ['kept to itself', null, null, {}],
  ['left where it was', offered, { lat: 35.74121, lng: 51.3755 }, {}],
  [
    'moved to the next door',
    offered,
    { lat: 35.7413, lng: 51.3755 },
    { lat: 35.7413, lng: 51.3755, picked: true },
  ],
])('a position that was %s', (_, from, picked, moved) => {
  expect(pinBody({ visit: 7, place: 2, offered: from, picked })).toEqual({
    visit_id: 7,
    place_id: 2,
    ...moved,
  });
});
