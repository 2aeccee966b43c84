import { parseAnswer } from './parseAnswer';

test.each([
  ['{"rows": [null, {"id": 1, "own": [{"k": 2}, null]}, null]}', { rows: [{ id: 1, own: [{ k: 2 }] }] }],
  [
    '{"values": [1, null, 3], "cells": [["a", null], ["b"]]}',
    { values: [1, null, 3], cells: [['a', null], ['b']] },
  ],
  [
    '{"rows": [{"cells": [{"done": 1}, null, {"done": 2}, null]}]}',
    { rows: [{ cells: [{ done: 1 }, null, { done: 2 }, null] }] },
  ],
  ['{"events": [null, {"title": "x"}]}', { events: [{}, { title: 'x' }] }],
  [
    '{"rows": [{"id": 7, "name": 110, "city": 3, "phone": 9121234567, "visits": 4, "time": 9}]}',
    { rows: [{ id: 7, name: '110', city: '3', phone: '9121234567', visits: 4, time: '9' }] },
  ],
])('%s', (text, answer) => expect(parseAnswer(text)).toEqual(answer));
