<?php
/**
 * Plugin Name: Key for the storefront app
 * Description: Adds the user "Storefront app", who may see what is for sale and nothing else. Make the app's REST API key for this user, and leave the plugin on.
 */
register_activation_hook( __FILE__, function () {
	// The role has no rights: WooCommerce's right to read sizes and colours is also the one to delete them.
	remove_role( 'storefront' );
	add_role( 'storefront', 'Storefront app' );
	if ( ! username_exists( 'storefront' ) ) {
		wp_insert_user( array( 'user_login' => 'storefront', 'first_name' => 'Storefront', 'last_name' => 'app', 'user_pass' => wp_generate_password( 40 ), 'role' => 'storefront' ) );
	}
} );

// What the key reads. To let the app list the shop's coupons, add 'shop_coupon': anybody can read their codes then.
add_filter( 'woocommerce_rest_check_permissions', function ( $allowed, $context, $id, $type ) {
	$catalogue = array( 'product', 'product_variation', 'product_cat', 'product_tag', 'attributes' );
	$is_shown  = in_array( $type, $catalogue, true ) || str_starts_with( $type, 'pa_' );
	return $allowed || ( $is_shown && 'read' === $context && current_user_can( 'storefront' ) );
}, 10, 4 );

// WooCommerce takes a key on any page whose address names its API: anybody could review products in this user's name.
add_filter( 'comments_open', fn( $is_open ) => $is_open && ! current_user_can( 'storefront' ) );

// It never writes, whatever its permission. Other routes, such as WooCommerce's first version, would show what the lines below hold back.
add_filter( 'rest_request_before_callbacks', function ( $answer, $handler, $request ) {
	if ( ! current_user_can( 'storefront' ) ) {
		return $answer;
	}
	if ( 'GET' !== $request->get_method() || ! preg_match( '#^/(wc/v[23]/(products|variations|coupons|orders|customers|plumo)|wc/store|wc-bookings)(/|$)#', $request->get_route() ) ) {
		return new WP_Error( 'rest_forbidden', 'This key only opens the catalogue.', array( 'status' => 403 ) );
	}
	if ( preg_match( '#/(products|variations|coupons)#', $request->get_route() ) ) {
		$request->set_param( 'status', 'publish' );
		unset( $request['include_status'] );
	}
	// Whoever searches for a coupon that isn't for them could guess its code letter by letter.
	if ( str_contains( $request->get_route(), '/coupons' ) ) {
		unset( $request['search'], $request['code'] );
	}
	return $answer;
}, 10, 3 );
// The variations of a product that isn't for sale yet count as published themselves.
add_filter( 'woocommerce_rest_product_variation_object_query', function ( $query, $request ) {
	if ( current_user_can( 'storefront' ) ) {
		$hidden = wc_get_products( array( 'status' => array( 'draft', 'pending', 'private', 'future' ), 'limit' => -1, 'return' => 'ids' ) );
		if ( in_array( (int) $request['product_id'], $hidden, true ) ) {
			$query['post__in'] = array( 0 );
		}
		$query['post_parent__not_in'] = $hidden;
	}
	return $query;
}, 10, 2 );
// The website shows and sells what has a password only to those who know it.
add_filter( 'woocommerce_rest_query_vars', fn( $names ) => array_merge( $names, array( 'has_password' ) ) );
add_filter( 'woocommerce_rest_product_object_query', fn( $query ) => current_user_can( 'storefront' ) ? array( 'has_password' => false ) + $query : $query );
foreach ( array( 'product', 'product_variation' ) as $kind ) {
	add_filter( "woocommerce_rest_prepare_{$kind}_object", function ( $answer, $product ) {
		$post   = get_post( $product->get_parent_id() ?: $product->get_id() );
		$status = $post->post_password ? 'private' : $post->post_status;
		if ( current_user_can( 'storefront' ) && 'publish' !== $status ) {
			$answer->set_data( array( 'id' => $product->get_id(), 'status' => $status ) );
		} elseif ( ! current_user_can( 'edit_products' ) ) {
			// Where a file lies is for its buyers, and not every web server locks that folder. So is the note on a purchase.
			$answer->data['downloads'] = array();
			unset( $answer->data['purchase_note'], $answer->data['post_password'], $answer->data['cost_of_goods_sold'] );
			// The app's cart says whether taxes are still to come.
			$answer->data['prices_include_tax'] = wc_prices_include_tax();
			// Other plugins keep here what they like, such as prices for resellers. The app knows these:
			$known = array( '_video_url', '_woofv_video_embed', '_minmax_product_min_quantity', '_minmax_product_max_quantity', '_product_addons' );
			$answer->data['meta_data'] = array_values( array_filter( $answer->data['meta_data'] ?? array(), fn( $one ) => in_array( $one->key, $known, true ) ) );
		}
		return $answer;
	}, 10, 2 );
}

// WooCommerce tells of few pictures which smaller copies there are. Without them the app loads the originals, whatever their place.
$with_copies = function ( $image ) {
	if ( ! empty( $image['id'] ) && ! isset( $image['srcset'] ) ) {
		$image['srcset'] = (string) wp_get_attachment_image_srcset( $image['id'], 'full' );
	}
	return $image;
};
foreach ( array( 'product_object', 'product_variation_object', 'product_cat', 'shop_order_object' ) as $kind ) {
	add_filter( "woocommerce_rest_prepare_$kind", function ( $answer ) use ( $with_copies ) {
		$data = &$answer->data;
		if ( ! empty( $data['image'] ) ) {
			$data['image'] = $with_copies( $data['image'] );
		}
		foreach ( $data['images'] ?? array() as $at => $image ) {
			$data['images'][ $at ] = $with_copies( $image );
		}
		foreach ( $data['line_items'] ?? array() as $at => $line ) {
			$data['line_items'][ $at ]['image'] = $with_copies( $line['image'] ?? null );
		}
		return $answer;
	} );
}

// Whom a coupon is for, and who has used it, is for themselves to see. Drafts and what other plugins keep with it are for nobody.
add_filter( 'woocommerce_rest_prepare_shop_coupon_object', function ( $answer, $coupon, $request ) {
	if ( current_user_can( 'manage_woocommerce' ) ) {
		return $answer;
	}
	$login   = $request->get_header( 'User-Cookie' );
	$shopper = $login ? get_userdata( wp_validate_auth_cookie( $login, 'logged_in' ) ) : false;
	$names   = $shopper ? array( (string) $shopper->ID, $shopper->user_email ) : array();
	$own     = fn( $list ) => array_values( array_intersect( $list, $names ) );
	$only    = $coupon->get_email_restrictions();
	if ( current_user_can( 'storefront' ) && ( 'publish' !== $coupon->get_status() || ( $only && ! $own( $only ) ) ) ) {
		$answer->set_data( array( 'id' => $coupon->get_id() ) );
	} else {
		$answer->data['email_restrictions'] = $own( $only );
		$answer->data['used_by']            = $own( $coupon->get_used_by() );
		$answer->data['meta_data']          = array();
	}
	return $answer;
}, 10, 3 );
