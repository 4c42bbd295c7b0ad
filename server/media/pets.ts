import { type Cat, catHead, type Dog, dogHead, ellipse, type Eyes, shape } from './drawing';

/** A pet with all that its body needs. */
export interface Animal {
  coat: string;
  stripes?: string;
  tail: 'long' | 'short';
  head: (eyes?: Eyes) => string;
}

const cat = (looks: Cat): Animal => ({ ...looks, tail: 'long', head: (eyes) => catHead(looks, eyes) });
const dog = (looks: Dog): Animal => ({ ...looks, tail: 'short', head: (eyes) => dogHead(looks, eyes) });

/** The pets of the demo homes. */
export const xiaoju = cat({ coat: '#F2A65A', stripes: '#D98535' });
export const nuomi = cat({ coat: '#FFFDF7', inner: '#F7C9D3' });
export const wangcai = dog({ coat: '#B98A5E', ears: '#7E5A3A', patch: '#9C7148' });
export const doudou = dog({ coat: '#E0B07A', ears: '#B98A5E' });

/** It sits and looks at us; the middle of its head is at 0, 0. */
export const sitting = ({ coat, head }: Animal) =>
  shape('M-90 200Q-100 60 0 40T90 200Z', coat) + ellipse(0, 158, 40, 42, '#FFF', 'opacity=".5"') + head();
