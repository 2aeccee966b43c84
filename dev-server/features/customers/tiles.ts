import type { Feature } from '../../ground/feature';

/** Plain pictures in place of a map: they show where one ends, and which one it is. */
export const tiles: Feature = ({ call }) => {
  call('GET /tiles/:z/:x/:y', { open: true }, ({ params, reply }) => {
    const { z, x, y } = params;
    const street = (Number(x) + Number(y)) % 2 ? 'M0 90H256M150 0V256' : 'M0 90H256M60 0V256';
    reply.type('image/svg+xml').header('cache-control', 'max-age=3600');
    return `<svg xmlns="http://www.w3.org/2000/svg" width="256" height="256"><rect width="256" height="256"
      fill="#eef1ec" stroke="#d5dad2"/><path d="${street}" stroke="#fff" stroke-width="14"/>
      <text x="12" y="240" font-size="13" fill="#97a08f">${[z, x, y].map(Number).join('/')}</text></svg>`;
  });
};
