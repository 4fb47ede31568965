import {
  afterShipSettings,
  chatPushFunctionUrl,
  googleApiKeys,
  googleMapsUrl,
  instagramUrl,
} from '@/common/config'
import { joinAddress, type Query, withQuery } from '@/common/http/address'
import { ownQuestion } from '@/common/http/ownQuestion'
import { requestJson } from '@/common/http/requestJson'
import { send } from '@/common/http/send'
import { ShopError } from '@/common/http/ShopError'
import { platform } from '@/common/platform'
import type { Position } from '@/common/readPosition'
import { filledText, list, record, text } from '@/common/tools/read'
import { AfterShip } from '@/entities/AfterShip'
import { HashtagPost } from '@/entities/HashtagPost'
import { LocationResult, readNearbyPlace } from '@/entities/LocationResult'
import { Prediction } from '@/entities/Prediction'
import type { BaseServices } from './BaseServices'

/** What other servers than the shop answer: places on the map, shipments, notices of chat messages. */
export const outsideServices = {
  async getAutoCompletePlaces(term, sessionToken, near) {
    const { predictions } = await askMaps('place/autocomplete', {
      input: term,
      sessiontoken: sessionToken,
      // The place counts only together with a radius, in metres.
      ...(near && { location: written(near), radius: 50_000 }),
    })
    return list(predictions).map(Prediction.fromJson)
  },

  async getPlaceDetail(place, sessionToken) {
    const query = { place_id: place.placeId, fields: 'geometry', sessiontoken: sessionToken }
    const { result } = await askMaps('place/details', query)
    const location = record(record(record(result).geometry).location)
    const [lat, lng] = [text(location.lat), text(location.lng)]
    return lat && lng ? new Prediction({ ...place, lat, lng }) : place
  },

  async getAddressAt(position) {
    const { results } = await askMaps('geocode', { latlng: written(position) })
    const [nearest] = list(results)
    return nearest === undefined ? undefined : LocationResult.fromJson(nearest, position)
  },

  async getNearbyPlaces(position) {
    const query = { location: written(position), radius: 150 }
    const { results } = await askMaps('place/nearbysearch', query)
    return list(results).flatMap((result) => readNearbyPlace(result) ?? [])
  },

  async getAllTracking({ userModel, orderNumber }) {
    const { serverEndpoint } = afterShipSettings
    if (!serverEndpoint) return new AfterShip()
    const { cookie } = userModel.user ?? {}
    const query = { order_id: orderNumber, ...ownQuestion(cookie) }
    return AfterShip.fromJson(await requestJson(serverEndpoint, { query, cookie }))
  },

  async getHashtagPosts(tag) {
    const address = joinAddress(instagramUrl, `explore/tags/${encodeURIComponent(tag)}/`)
    const { graphql } = record(await requestJson(address, { query: { __a: 1 } }))
    const { edges } = record(record(record(graphql).hashtag).edge_hashtag_to_media)
    return list(edges).flatMap((edge) => HashtagPost.fromJson(record(edge).node) ?? [])
  },

  async pushNotification({ receiverEmail: email, idToken }) {
    if (!chatPushFunctionUrl) return
    const address = joinAddress(chatPushFunctionUrl, 'pushNotification')
    const { status } = await send(withQuery(address, { email }), {
      headers: { Authorization: `Bearer ${idToken}` },
    })
    if (status !== 200) throw new ShopError('broken')
  },
} satisfies Partial<BaseServices>

const written = ({ lat, lng }: Position) => `${lat},${lng}`

async function askMaps(operation: string, query: Query) {
  const key = googleApiKeys[platform.kind === 'ios' ? 'ios' : 'android']
  const address = joinAddress(googleMapsUrl, `maps/api/${operation}/json`)
  const answer = record(await requestJson(address, { query: { ...query, key } }))
  // A refusal, as of the key, comes with status 200.
  const refusal = filledText(answer.error_message)
  if (refusal !== undefined) throw new ShopError('broken', refusal)
  return answer
}
