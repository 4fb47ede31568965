/*
 * Starts the one Firebase app that sign-in and documents share.
 */
import { initializeApp } from 'firebase/app'
import { shop } from '@/common/config/shop'

export const app = initializeApp(shop.firebase)
