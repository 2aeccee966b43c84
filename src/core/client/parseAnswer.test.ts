import { parseAnswer } from './parseAnswer';

test.each([
  ['{"rows": [null, {"id": 1, "own": [{"k": 2}, null]}, null]}', { rows: [{ id: 1, own: [{ k: 2 }] }] }],
  [
    '{"values": [1, null, 3], "cells": [["a", null], ["b"]]}',
    { values: [1, null, 3], cells: [['a', null], ['b']] },
  ],
  ['{"events": [null, {"title": "x"}]}', { events: [{}, { title: 'x' }] }],
  [
    '{"rows": [{"id": 7, "name": 110, "city": 3, "phone": 9121234567, "visits": 4}]}',
    { rows: [{ id: 7, name: '110', city: '3', phone: '9121234567', visits: 4 }] },
  ],
])('%s', (text, answer) => expect(parseAnswer(text)).toEqual(answer));
